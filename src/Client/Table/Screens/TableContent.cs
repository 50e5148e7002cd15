using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>The scene of the table and the modals that open over it.</summary>
internal sealed class TableContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Add<SceneSource>("GameScene", static () => new GameScene());
        catalog.Modal<ExitPopupModal>(ModalNames.ExitPopup);
        catalog.Modal<RulesModal>(ModalNames.RulesInfoScreen);
    }
}
