/*
 * Gives the catalog two buttons that invite to the current table, each an icon with a ShareBtn
 * inside that does the work.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

internal sealed class SharingContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ShareRoom("any program", 0, static () =>
            new IconButton(Icons.ShareVariant) { Name = "ShareRoom", Children = { new ShareBtn { branchType = BranchType.GameInvite, general = true } } });
        // The spinner is for the messenger, which has to open; the button above just copies to the
        // clipboard.
        catalog.ShareRoom("messenger", 1, static () =>
            new IconButton(Icons.Chat) { Name = "WriteRoom", Children = { new ShareBtn { branchType = BranchType.GameInvite, whatsapp = true, spinner = true } } });
    }
}
