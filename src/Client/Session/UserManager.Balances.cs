using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// What the player owns, as the lobby and the games show it. The server keeps the books.
public sealed partial class UserManager
{
    private PurseNews? purse; // as the server told it last

    /// <summary>A message may bring news of the purse, whatever else it tells.</summary>
    public void TakePurse(WireMessage message)
    {
        if (message.Purse is { } news)
            Show(purse = news, message is GameEndMessage);
        else if (purse == null && userData != null)
            AskOlderServer(message);
    }

    /// <summary>Older servers tell what is in the purse only to a client that joins a game or asks for its own. So the lobby asks for one with every heartbeat.</summary>
    private void AskOlderServer(WireMessage message)
    {
        if (GetFromOlderServer(message.GetRecord()) is { } total)
            Show(total);
        else if (message.RouterHeader == RouterHeader.Heartbeat && GameHelper.IsActiveScene(SceneNames.Home))
            Network.SendMessageToRouter(new RoomCheckMessage { RouterHeader = RouterHeader.Game, PayloadURI = GamePayloadURI.RoomCheck, Payload = new() });
    }

    private static PurseNews? GetFromOlderServer(object? record) => record switch
    {
        RoomCheckAck { isSpectator: false } answer => new() { gold = answer.coins, gems = answer.gems },
        RoomJoinAck { errorCode: 0 } answer => new() { gold = answer.coins, gems = answer.gems },
        _ => null,
    };

    private void Show(PurseNews? news, bool isOfResult = false)
    {
        if (news == null || userData == null)
            return;
        userData.TakeUnseen(news, isOfResult);
        if (news.gold < GameStakes.GetLowestBet())
        {
            GamePrefs.SetBool(Prefs.showAdAnimation, true);
            GamePrefs.Flush();
        }
    }

    public void UpdateXp(int xp)
    {
        if (userData != null)
            userData.xp += xp;
    }
}
