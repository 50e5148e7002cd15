/*
 * Opens the rules under the name that TableContent registers.
 */
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

public static class TableOpeners
{
    public static void OpenRulesModal(this ModalManager modals) => modals.OpenModal(ModalNames.RulesInfoScreen);
}
