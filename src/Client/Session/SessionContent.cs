using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>The messages that sign the player in and keep his record fresh.</summary>
internal sealed class SessionContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Router(RouterHeader.User, static message => UserManager.I.OnMessage(message));
        catalog.Router(RouterHeader.Status, static message => UserManager.I.OnMessage(message));

        catalog.UserMessage<UserPayload>(UserPayloadURI.UserGet, static record => UserManager.I.OnUserGet(record));
        catalog.UserMessage<UserPayload>(UserPayloadURI.MissedGame, static record => UserManager.I.TakeMissedGame(record));
        catalog.UserRecord("claims", order: 0, static record => RequestManager.I.ClaimKept(record.bookedClaims));
        catalog.UserMessage<UserGetErrorInfo>(UserPayloadURI.UserGetError, static error => UserManager.I.ProcessUserGetError(error));

        // The server has begun anew with other tables. What stands on the screens goes by the old ones.
        catalog.Add<UserMessageHandler>(ConfigURI.TableVersions, static _ =>
            WaitlistManager.I.QueueInLobby(WaitlistType.None, ApplicationManager.I.RestartApplication, Priority.FORCED));
        catalog.UserMessage<LobbyInfoGet>(UserPayloadURI.LobbyInfoGet, static info =>
        {
            ApplicationManager.I.EnableReloadApplication = info.EnableReloadApplication;
            ApplicationManager.I.SetInactiveSecondsToReload(info.InactiveSecondsToReload);
            EventManager.I.TriggerEvent(EventType.OnLobbyInfoGet);
            // Several events are known only now, and the lobby stands already.
            FeatureManager.I.TellNews();
        });
    }
}
