export const SHOP_TYPE = { o2o: 'O2O', b2c: 'B2C', b2b: 'B2B', bbc: 'BBC', pos: 'POS' } as const

// Business names used in the paths and site names of designed pages.
export const B2C_BUSINESS_TYPE = { BUSINESS_BBC: 'bbc', BUSINESS_O2O: 'o2o', BUSINESS_MIXED: 'bbc' } as const
export const B2B_BUSINESS_TYPE = { BUSINESS_B2B: 'b2b', BUSINESS_SRM: 'srm' } as const
/** Only malls with several businesses ("BUSINESS_MIXED") prefix their paths with the business. */
export const CURRENT_BUSINESS_TYPE: string = 'BUSINESS_B2B'
/** The default business of a page. */
export const INITIAL_BUSINESS_TYPE = 'b2b'
export const ENABLE_BBC_MULTI_DESIGN_SITE = true
export const ENABLE_O2O_MULTI_DESIGN_SITE = true

export const RANKING_DESIGN_PAGE_PREFIX = '/ranking/'
/** A designed page of one shop; captures the shop's id. */
export const SHOP_DESIGN_PAGE_REG = /^\/shops\/(\d+)/
