export const SHOP_TYPE = { o2o: 'O2O', b2c: 'B2C', b2b: 'B2B', bbc: 'BBC', pos: 'POS' } as const

// The business words in the paths of decorated pages, and in the names of their sites.
export const B2C_BUSINESS_TYPE = { BUSINESS_BBC: 'bbc', BUSINESS_O2O: 'o2o', BUSINESS_MIXED: 'bbc' } as const
export const B2B_BUSINESS_TYPE = { BUSINESS_B2B: 'b2b', BUSINESS_SRM: 'srm' } as const
/** Only a mall of several businesses ("BUSINESS_MIXED") puts the business in front of its paths. */
export const CURRENT_BUSINESS_TYPE: string = 'BUSINESS_B2B'
/** The business of a page that names none. */
export const INITIAL_BUSINESS_TYPE = 'b2b'
export const ENABLE_BBC_MULTI_DESIGN_SITE = true
export const ENABLE_O2O_MULTI_DESIGN_SITE = true

export const RANKING_DESIGN_PAGE_PREFIX = '/ranking/'
/** A decorated page of one shop; the group is the shop's id. */
export const SHOP_DESIGN_PAGE_REG = /^\/shops\/(\d+)/
