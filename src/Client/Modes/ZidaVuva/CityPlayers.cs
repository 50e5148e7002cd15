using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>The city's players are named by their trades, in the language of the player who looks.</summary>
internal sealed class CityPlayers : IContent
{
    public void AddTo(Catalog catalog) => catalog.ReadAlong<GetProfileAck>("city", UserPayloadURI.GetProfile, static answer =>
    {
        if (answer.profile is { } profile && ConfigManager.I.GetConfig<ZidaVuvaConfig>().FindBot(profile.gameCode) is { Name: { } name })
            profile.name = LocaleManager.I.GetLocaleString(name);
    });
}
