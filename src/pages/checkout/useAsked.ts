import { useState } from 'react'

/**
 * A choice that the mall has to work out: shown as the buyer made it while the answer is on its way, and afterwards as
 * the answer has it.
 */
export function useAsked<Choice>(answered: Choice, ask: (choice: Choice) => Promise<unknown>) {
  const [asked, setAsked] = useState<Choice>()
  const choose = async (choice: Choice) => {
    setAsked(() => choice)
    await ask(choice)
    setAsked(undefined)
  }
  return [asked ?? answered, choose] as const
}
