/*
 * Registers the event for two with the catalog: its player part, the messages it takes, its
 * modals, its card and check in the lobby, and what it adds to a game. AddTo is the way in and
 * hands the longer groups on to AddNews, AddLobby and AddGame. Nothing is kept here: the delegates
 * look the manager up through Event when they run, and give null, zero or an inactive status while
 * there is none. IsNew and Open decide which modal a player meets first.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Coop;

internal sealed class CoopContent : IContent
{
    private const int AfterAlbum = 110;

    /// <summary>
    /// Looked up on each call instead of being stored, so a delegate registered early sees the
    /// manager that is there when it runs. It can be null, which is why its readers test it with a
    /// pattern or with ?. first.
    /// </summary>
    private static CoOpEventManager? Event => CoOpEventManager.Own;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<CoOpEventManager>();
        catalog.ReadAlong<LobbyInfoGet>("event-for-two", UserPayloadURI.LobbyInfoGet, static lobby => Event?.Read(lobby));
        // A missing list counts as an empty one, for which Show queues nothing. The second list is
        // always empty here, so this path never queues the prize for all towers.
        catalog.UserRecord("event-for-two", order: 90, static record => CoopRewards.Show(record.CoOpEventPendingRewards ?? [], []));
        AddNews(catalog);
        // The question and its answer have different URIs. The answer comes under
        // GetCoOpEventDataAck, which AddNews passes on to UpdateAndTriggerCoOpEventDataChange.
        catalog.AskAfterTest(UserPayloadURI.GetCoOpEventData, static news => news.coOpCustomUpdateData != null, answerURI: UserPayloadURI.GetCoOpEventDataAck);
        catalog.Modal<CoOpEventPageModal>(ModalNames.CoOpEventPageModal);
        catalog.Modal<CoOpEventInviteFriendsModal>(ModalNames.CoOpEventInviteFriendsModal);
        catalog.Modal<CoOpIntroPopup>(ModalNames.CoOpIntroPopup);
        catalog.Modal<CoOpEventAmmoPopup>(ModalNames.CoOpEventAmmoPopup);
        AddLobby(catalog);
        AddGame(catalog);
    }

    /// <summary>
    /// Ties each URI to a payload type and to the manager's method for it. Take is overloaded, so
    /// the type argument decides which overload runs; a new message needs both its own line here
    /// and its own overload.
    /// </summary>
    private static void AddNews(Catalog catalog)
    {
        catalog.PlayerNews<CoOpEventManager, CoOpEventData>(UserPayloadURI.GetCoOpEventDataAck, static (coop, data) => coop.UpdateAndTriggerCoOpEventDataChange(data));
        catalog.PlayerNews<CoOpEventManager, CoopEventWheelSpinResponse>(UserPayloadURI.CoOpEventWheelSpinResp, static (coop, spin) => coop.Take(spin));
        catalog.PlayerNews<CoOpEventManager, CoOpObjectiveProgressUpdate>(UserPayloadURI.CoOpEventObjectiveProgressUpdate, static (coop, news) => coop.Take(news));
        catalog.PlayerNews<CoOpEventManager, CoOpEventClaimObjectRewardResponse>(UserPayloadURI.CoOpEventClaimObjectRewardAck, static (coop, claim) => coop.Take(claim));
        catalog.PlayerNews<CoOpEventManager, CoOpEventFreeAmmoClaim>(UserPayloadURI.CoOpEventClaimFreeAmmoAck, static (coop, claim) => coop.Take(claim));
        catalog.PlayerNews<CoOpEventManager, CoOpEventPokeRes>(UserPayloadURI.CoOpEventPokeRes, static (coop, news) => coop.Take(news));
        catalog.PlayerNews<CoOpEventManager, CoOpEventInviteAck>(UserPayloadURI.CoOpEventInviteAck, static (coop, answer) => coop.Take(answer));
        catalog.PlayerNews<CoOpEventManager, CoOpInviteReceiveAck>(UserPayloadURI.CoOpEventNewInviteAck, static (coop, news) => coop.Take(news));
        catalog.PlayerNews<CoOpEventManager, CoOpInviteAcceptAck>(UserPayloadURI.CoOpInviteAcceptAck, static (coop, answer) => coop.Take(answer));
        catalog.PlayerNews<CoOpEventManager, CoOpInviteRejectAck>(UserPayloadURI.CoOpInviteRejectAck, static (coop, answer) => coop.Take(answer));
    }

    private static void AddLobby(Catalog catalog)
    {
        // Without time data the event counts as inactive and no times are passed on. With it,
        // TimeLeft above 0 makes it active; at 0 or below it is inactive, but TimeToStart still
        // goes along.
        catalog.Feature(FeatureType.CO_OP_EVENT, static () => new FeatureInfo
        {
            FeatureType = FeatureType.CO_OP_EVENT,
            EventType = FeatureEventType.CoOpEvent,
            AssetsRef = new() { TitleLocaleTag = "BB_TITLE", FeatureSprite = "lobby/tower" },
            GetFeatureEventStatusCustomProvider = static () => Event is not { Data.featureEventTimeData: not null } coop ? new(FeatureEventStatus.Inactive)
                : new(coop.TimeLeft > 0 ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)coop.TimeLeft, (float)coop.TimeToStart),
            OpenEvent = static isInfo =>
            {
                if (isInfo)
                    CoopInfoSheet.Open();
                else
                    Open();
            },
            CanCallOut = static () => false,
        });
        // The badge adds notifications and usable ammo, so 2 and 5 show 7. Progress counts
        // completed stages against all places times all stages, free places included: with 3
        // places and 5 stages, towers at 2 and 1 would give 3 of 15. Without a single objective
        // there is no progress to show.
        catalog.LobbyThing("tower", new(CabinetRow.Events, Place: 40)
        {
            Feature = FeatureType.CO_OP_EVENT,
            Modal = ModalNames.CoOpEventPageModal,
            Title = "BB_SHORT",
            Waits = static () => Event is { IsEventActive: true } coop ? coop.GetNotificationCountForCoOpEvent() + coop.UsableAmmo : 0,
            Changes = [EventType.CoOpEventDataRefresh, EventType.CoOpEventComplete, EventType.FBFriendsFetched],
            Card = new("Observatory")
            {
                Sentence = "BB_SENTENCE",
                Action = "OPEN_IT",
                Progress = static () => Event is { Objectives: var towers } && towers.Any()
                    ? new(towers.Sum(static tower => CoOpEventManager.Stages.GetCompletedStageIds(tower.ProgressPoints).Count), CoOpEventManager.Places * CoOpEventManager.Stages.Ladder.Count) : null,
                Note = static () => "BB_FIND",
                Prize = static () => CoOpEventManager.Stages.GrandRewards is [var first, ..] ? first : null,
            },
        });
        catalog.LobbyCheck("event-for-two", AfterAlbum, static () =>
        {
            // IsNew wants an event worth playing for, with an id, no objective yet (a null list
            // counts as none) and an id other than the one stored in the preferences.
            if (IsNew())
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, static () =>
                {
                    // Asked a second time because the entry may wait in the queue, and the player
                    // may have found a partner or seen this event meanwhile.
                    if (IsNew())
                        ModalManager.I.OpenModal(ModalNames.CoOpIntroPopup);
                });
        }, needsRoom: true);
        // Shown only if the event is worth playing for and the stake brings tokens: 3 give "+3", 0
        // gives no figure. The invariant culture keeps the number the same in every language.
        catalog.ArenaFigure("tower", order: 8, static stake => Event is { IsWorthPlayingFor: true } && stake.CoOpEventAmmoTokens > 0
            ? new("events/icons/key", string.Create(CultureInfo.InvariantCulture, $"+{stake.CoOpEventAmmoTokens}")) : null);
    }

    private static void AddGame(Catalog catalog)
    {
        // Opening a game raises the very event that DealtOn names, so the one sets off the other.
        catalog.CheckerMark(TokenSpecialAttribute.CoOpEvent, new()
        {
            Picture = static () => "events/tokens/key",
            IsShown = static () => Event is { IsWorthPlayingFor: true },
            ChangesOn = [EventType.CoOpEventComplete],
            Score = static () => Event?.Data.Ammo ?? 0,
            GameOpened = static () => EventManager.I.TriggerEvent(EventType.CoOpEventGameStartAnimationOver),
            DealtOn = EventType.CoOpEventGameStartAnimationOver,
        });
        // The pattern tests and names the count in one go: 4 becomes "+4", while zero or less
        // gives null and no news.
        catalog.GameEndNews("tower", order: 45, static game => game.Result.CoOpEventAmmoCount is > 0 and var won
            ? new EndNews("tower") { Gain = string.Create(CultureInfo.InvariantCulture, $"+{won}"), Title = "BB_TITLE" } : null);
    }

    /// <summary>A player who builds already needs no introduction.</summary>
    private static bool IsNew() => Event is { IsWorthPlayingFor: true, Data: { EventId: { } id, ObjectiveInfo: not { Count: > 0 } } } && GamePrefs.GetString(Prefs.PreveNewCoOpEventID) != id;

    /// <summary>A player who has no partner is asked for partners first.</summary>
    private static void Open()
    {
        // The page opens first so that the invitations come on top of it. Only an existing but
        // empty list of objectives leads there; without a manager or a list the page stays alone.
        ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
        if (Event is { Data.ObjectiveInfo.Count: 0 })
            ModalManager.I.OpenModal(ModalNames.CoOpEventInviteFriendsModal);
    }
}
