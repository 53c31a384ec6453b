import { ScrollView } from 'react-native'
import { createStyle } from '@/kit/style'
import { BasicSections } from './BasicSections'
import { ChoiceSections } from './ChoiceSections'
import { DialogSections } from './DialogSections'
import { FormSections } from './FormSections'
import { LayerSections } from './LayerSections'
import { ListSections } from './ListSections'
import { LongTextSections } from './LongTextSections'
import { MediaSections } from './MediaSections'
import { NavigationSections } from './NavigationSections'
import { PictureSections } from './PictureSections'
import { SharedCards } from './SharedCards'
import { SharedDialogs } from './SharedDialogs'
import { SharedForms } from './SharedForms'
import { SharedGoods } from './SharedGoods'
import { SharedLists } from './SharedLists'
import { SharedPage } from './SharedPage'

/** All states of the kit's components and the shared ones, for developers and for tests. Not part of a release. */
export default function Gallery() {
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <BasicSections />
      <ChoiceSections />
      <FormSections />
      <DialogSections />
      <ListSections />
      <NavigationSections />
      <MediaSections />
      <PictureSections />
      <SharedPage />
      <SharedLists />
      <SharedForms />
      <SharedCards />
      <SharedDialogs />
      <SharedGoods />
      <LayerSections />
      <LongTextSections />
    </ScrollView>
  )
}

const styles = createStyle({ page: { flex: 1, backgroundColor: '$colorBackground' }, content: { padding: 12 } })
