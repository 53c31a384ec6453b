import { use } from 'react'
import { LocaleContext } from './Provider'

/** The kit's texts for one component, with optional overrides. */
export function useKitLocale<Name extends keyof Texts>(component: Name, overrides?: Partial<Texts[Name]>): Texts[Name] {
  const pack = use(LocaleContext) === 'zh-cn' ? zhCn : enUs
  return { ...pack[component], ...overrides }
}

type Texts = { [Name in keyof typeof zhCn]: { [Key in keyof (typeof zhCn)[Name]]: string } }

const zhCnInput = { placeholder: '请输入' }
const enUsInput = { placeholder: 'Please input' }

const zhCn = {
  Address: { setAsDefaultText: '设为默认', editText: '编辑', deleteText: '删除', defaultText: '默认地址' },
  AddressPicker: {
    defaultProvinceTitle: '请选择省份',
    defaultCityTitle: '请选择城市',
    defaultRegionTitle: '请选择县/区',
    defaultStreetTitle: '请选择街道',
    title: '请选择',
  },
  Clipboard: { copied: '内容已复制' },
  DatePicker: { year: '年', month: '月', day: '日', hour: '时', minute: '分', extra: '请选择' },
  Form: zhCnInput,
  InputItem: zhCnInput,
  Modal: { title: '标题', remark: '辅助文本', cancel: '取消', confirm: '确定', close: '关闭' },
  Picker: { cancel: '取消', confirm: '确定' },
  SearchBar: { cancel: '取消' },
  Upload: {
    choose: '请选择',
    cancel: '取消',
    photograph: '拍照',
    photoalbum: '相册',
    fail: '权限获取失败',
    prompt: '为了正常使用图片功能，请开始相机及相册访问权限',
    setting: '前往设置',
  },
  Video: { speed: '倍速', default: '默认' },
}

const enUs: Texts = {
  Address: { setAsDefaultText: 'Set as default', editText: 'Edit', deleteText: 'Delete', defaultText: 'Default address' },
  AddressPicker: {
    defaultProvinceTitle: 'Please select province',
    defaultCityTitle: 'Please select city',
    defaultRegionTitle: 'Please select a county/district',
    defaultStreetTitle: 'Please select the street',
    title: 'Please choose',
  },
  Clipboard: { copied: 'Content copied' },
  DatePicker: { year: 'yr', month: 'm', day: 'd', hour: 'hr', minute: 'min', extra: 'Please select' },
  Form: enUsInput,
  InputItem: enUsInput,
  Modal: { title: 'title', remark: 'remark', cancel: 'Cancel', confirm: 'Confirm', close: 'Close' },
  Picker: { cancel: 'Cancel', confirm: 'Confirm' },
  SearchBar: { cancel: 'Cancel' },
  Upload: {
    choose: 'Please choose',
    cancel: 'Cancel',
    photograph: 'Take Photo',
    photoalbum: 'Choose from Album',
    fail: 'Access to failure',
    prompt: 'For normal use image feature, please start the camera and photo album access',
    setting: 'To set up',
  },
  Video: { speed: 'speed', default: 'default' },
}
