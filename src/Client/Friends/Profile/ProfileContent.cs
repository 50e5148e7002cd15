using Ruzizezare.Client.Ui;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Friends;

/// <summary>What players tell of themselves.</summary>
internal sealed class ProfileContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<InputModal>(ModalNames.InputModal);
        catalog.Modal<ChooseCountryModal>(ModalNames.SelectCountryModal);
        catalog.Modal<SelectAvatarModal>(ModalNames.SelectAvatarModal);
    }
}
