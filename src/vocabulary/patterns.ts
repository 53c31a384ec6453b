export const MOBILE_NUMBER_REG = /^1[3-9]\d{9}$/
export const TELMOBILE_NUMBER_REG = /^\d{0,14}$/
export const MOBILE_SMS_REG = /^\d{6}$/
export const IMG_CAPTCHA_REG = /^\w{5}$/

export const PASSWORD_REG_SIMPLY = /^.{6,16}$/
const special = '[!,@#$%^&*?_\\\\><~;:=[\\]{}()+/.\\-`|·！…（）—《》？“：「」】【、￥]'
/** Requires at least one letter, one digit and one special character. */
export const PASSWORD_REG = new RegExp(`^(?=.*[A-Za-z])(?=.*\\d)(?=.*${special})(?:[A-Za-z\\d]|${special}){6,16}$`)

/** A recipient's name: "阿里木·买买提", "王工（二期）", "Li Wei". */
export const USER_NAME_REG = /^(?! )(?!.* $)[\d_a-zA-Z\u4E00-\u9FA5· ()（）]{2,25}$/
export const DISTRIBUTOR_USER_NAME_REG = /^[\d_a-zA-Z\u4E00-\u9FA5]{1,10}$/
export const DETAIL_ADDRESS_REG = /^.{1,120}$/s

export const NUMBER_REG = /^\d+$/
/** An amount above zero with at most two decimals. */
export const FLOAT_WITH_DECI = /^(?!0(\.0+)?$)(0|[1-9]\d*)(\.\d{1,2})?$/
/** Like `FLOAT_WITH_DECI`, but also accepts "0". */
export const FLOAT_WITH_DECI_HAS_ZREO = /^(?!0\.0+$)(0|[1-9]\d*)(\.\d{1,2})?$/

export const TAX_NUMBER_REG = /^([A-Z\d]{15}|[A-Z\d]{18}|[A-Z\d]{20})$/
/** A resident identity number of 18 or 15 characters. Does not verify the check digit. */
export const ID_CARD_REG =
  /^[1-9]\d{5}((18|19|[23]\d)\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dXx]|\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3})$/

/** A web address, not a path of this client. */
export const URL_REG = /^https?:\/\/(www\.)?[-\w@:%.+~#=]{2,256}\.[a-z]{2,6}\b[-\w@:%+.~#?&/=]*$/
