using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// A game may end while the line is broken, or the player gone home already.
public sealed partial class UserManager
{
    /// <summary>The server has counted a game for the player that is not counted here.</summary>
    internal string? UncountedGame => purse?.lastGame is { } last && userData is { } user && last != user.lastGame ? last : null;

    /// <summary>Its result will not come any more, so the server is asked for what it has brought.</summary>
    internal void AskForMissedGame()
    {
        userData!.lastGame = purse!.lastGame;
        AskForNews(UserPayloadURI.MissedGame, static () => PayloadSender.Send(UserPayloadURI.MissedGame));
    }

    internal void TakeMissedGame(UserPayload record)
    {
        if (userData is not { } user)
            return;
        var level = GetCurrentLevel();
        user.TakeMissedGame(record);
        if (GetCurrentLevel() > level)
            CelebrateLevel(level + 1);
        EventManager.I.TriggerEvent(EventType.XpUpdated);
        FeatureManager.I.TellNews();
    }
}
