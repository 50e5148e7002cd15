using Ruzizezare.Client.Core;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Store;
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

        catalog.Router<Invite>(RouterHeader.Invite, ServerNews.OnInvite);
        catalog.Router<ReceiveRezezErer>(RouterHeader.SendRezezErer, ServerNews.OnLuckyDice);
        catalog.Router<AnnouncementData>(RouterHeader.Announcement, ServerNews.OnAnnouncement);

        catalog.UserMessage<UserPayload>(UserPayloadURI.UserGet, static record => UserManager.I.OnUserGet(record));
        catalog.UserMessage<UserGetErrorInfo>(UserPayloadURI.UserGetError, static error => UserManager.I.ProcessUserGetError(error));

        catalog.UserMessage<LobbyInfoGet>(UserPayloadURI.LobbyInfoGet, static info =>
        {
            ApplicationManager.I.EnableReloadApplication = info.EnableReloadApplication;
            ApplicationManager.I.SetInactiveSecondsToReload(info.InactiveSecondsToReload);
            EventManager.I.TriggerEvent(EventType.OnLobbyInfoGet);
        });

        OnNews<SeasonPassData>(UserPayloadURI.SeasonPassData, static (user, data) => user.SetSeasonPassData(data));
        OnNews<ReroZurerData>(UserPayloadURI.ReroZurerData, static (user, data) => user.SetReroZurerData(data));
        OnNews<VadavariReroData>(UserPayloadURI.VadavariReroData, static (user, data) => user.SetVadavariReroData(data));
        OnNews<XpBoostData>(UserPayloadURI.GetXpBoostData, static (user, data) => user.xpBoostData = data, EventType.XpBoostUpdate);
        OnNews<OnARollData>(UserPayloadURI.OnARollData, static (user, data) => user.onARollData = data, EventType.OnARollUpdate);
        OnNews<EverLastSaleData>(UserPayloadURI.EverLastSaleData, static (user, data) => user.everLastSaleData = data, EventType.OnEverlastSaleRefresh);

        // What a time that ran out was asked for. It may come when the player has just signed out.
        void OnNews<T>(string payloadURI, Action<UserData, T> take, EventType? told = null) => catalog.UserMessage<T>(payloadURI, data =>
        {
            if (UserManager.I.userData is not { } user)
                return;
            take(user, data);
            if (told is { } eventType)
                EventManager.I.TriggerEvent(eventType);
            FeatureManager.I.TellNews();
        });
    }
}
