/*
 * Joins the rival race to the rest of the client: its messages, its window, its place in the lobby
 * and its marks on the table. AddTo registers all this once, mostly as static callbacks that ask
 * for the race anew whenever they run. Messages from the server go into ZeduRovodiManager, and the
 * lobby and the checkers look again at the status when RRDataUpdated is raised. Without a race the
 * status is Locked, so the callbacks need no case of their own for it.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

internal sealed class RivalRaceContent : IContent
{
    private const int BeforeAllOthers = 1;

    /// <summary>
    /// Read afresh on each use; a race stored here could outlive the player it belongs to.
    /// </summary>
    private static ZeduRovodiManager? Race => ZeduRovodiManager.Own;

    private static ZeduRovodiStatus Status => Race?.GetRRCurrentStatus() ?? ZeduRovodiStatus.Locked;

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<ZeduRovodiManager>();
        // The race has to read the lobby's answer before the features are told, since this
        // feature's status is worked out from the race.
        catalog.ReadAlong<LobbyInfoGet>("rival-race", UserPayloadURI.LobbyInfoGet, static lobby =>
        {
            Race?.Read(lobby);
            FeatureManager.I.TellNews();
        });
        catalog.PlayerNews<ZeduRovodiManager, ZeduRovodiDataResp>(UserPayloadURI.VuriRivalRaceDataReqAck, static (race, news) => race.UpdateAndTriggerZeduRovodiData(news.zeduRovodiData, news.featureEventTimeData));
        // The answer to a start brings the race alone, without the event's times, unlike the one
        // above.
        catalog.PlayerNews<ZeduRovodiManager, StartZeduRovodiRaceResp>(UserPayloadURI.StartVuriRivalRaceReqAck, static (race, news) => race.UpdateAndTriggerZeduRovodiData(news.zeduRovodiData, times: null));
        catalog.PlayerNews<ZeduRovodiManager, ZeduRovodiClaimRewardResp>(UserPayloadURI.VuriRivalRaceRewardReqAck, static (race, result) => race.ProcessZeduRovodiClaimRewardResp(result));
        catalog.Modal<ZeduRovodiMainPopUp>(ModalNames.ZeduRovodiMainPopUp);
        AddLobby(catalog);
        AddGame(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        // Turns the race's status into the feature's: Completed and InActive count as inactive,
        // Locked stays locked, and what is left, such as a reward not yet claimed, counts as
        // active. The times fall back to 0 without a race.
        catalog.Feature(FeatureType.ZeduRovodi, static () => new FeatureInfo
        {
            FeatureType = FeatureType.ZeduRovodi,
            EventType = FeatureEventType.ZeduRovodi,
            AssetsRef = new() { TitleLocaleTag = "RIVAL_RACE", FeatureSprite = "lobby/rival" },
            GetFeatureEventStatusCustomProvider = static () => new(
                Status is ZeduRovodiStatus.Completed or ZeduRovodiStatus.InActive ? FeatureEventStatus.Inactive : Status == ZeduRovodiStatus.Locked ? FeatureEventStatus.Locked : FeatureEventStatus.Active,
                (float)(Race?.Times.timeLeftToNextEndInSeconds ?? 0), (float)(Race?.Times.timeLeftToNextStartInSeconds ?? 0)),
            OpenEvent = static isInfo =>
            {
                // The same entry serves two buttons: the "i" opens the explanation, the other the
                // race itself, with the place it was pressed at.
                if (isInfo)
                    RivalInfoSheet.Open();
                else
                    Open(ScreenState.I.OnHomePage ? "Event-Widget" : "Event-card");
            },
        });
        // A completed race stays in the lobby just as long as a next start lies ahead. Race cannot
        // be null in that test, because without a race the status is Locked and never Completed.
        // The clock counts to the end of the race while one is played, otherwise to the end of the
        // event. An unclaimed reward counts as one thing waiting.
        catalog.LobbyThing("rival", new(CabinetRow.Events, Place: 20)
        {
            Feature = FeatureType.ZeduRovodi,
            Modal = ModalNames.ZeduRovodiMainPopUp,
            // Whoever has won has nothing more to do there until the next event.
            IsThere = static () => Status != ZeduRovodiStatus.Completed || Race!.Times.timeLeftToNextStartInSeconds > 0,
            Waits = static () => Status == ZeduRovodiStatus.RewardUnclaimed ? 1 : 0,
            EndsIn = static () => Race is not { } race ? 0 : Status == ZeduRovodiStatus.Playing ? race.Data.RaceEndTime : race.Times.timeLeftToNextEndInSeconds,
            Changes = [EventType.RRDataUpdated],
            Card = new("Bazaar")
            {
                Sentence = "RIVAL_HOW",
                Action = "OPEN_IT",
                Note = static () => Race is not { } race ? "" : Status switch
                {
                    ZeduRovodiStatus.Playing => string.Create(CultureInfo.InvariantCulture, $"{race.Data.RaceScore} : {race.GetOpponentProfile().RaceScore}"),
                    ZeduRovodiStatus.RewardUnclaimed => "RACE_ENDED",
                    _ => "RIVAL_CHOOSE",
                },
            },
        });
        // Offered in the status Active alone, which is before a side has been taken; once the race
        // is being played it no longer comes up by itself.
        catalog.LobbyIntroduction("rival", BeforeAllOthers, static () => Status == ZeduRovodiStatus.Active, static () => Race?.Times.timeLeftToNextEndInSeconds ?? 0, static () =>
        {
            ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
            Race?.LogDualPopSurfacedEvent();
        });
        // A stake with a multiplier of 3 shows "×3" beside a paw. A multiplier of 0, or a status
        // outside the race, gives null and so no figure.
        catalog.ArenaFigure("rival", order: 7, static stake => Status is ZeduRovodiStatus.Playing or ZeduRovodiStatus.RewardUnclaimed && stake.VuriRivalMultiplier > 0
            ? new("modes/tokens/paw", string.Create(CultureInfo.InvariantCulture, $"×{stake.VuriRivalMultiplier}")) : null);
    }

    private static void AddGame(Catalog catalog)
    {
        // The paws show while the race is being played. When a game opens, the tip is looked up
        // among the nodes of the stage, where the table part registered below puts it; if it is
        // not there, nothing happens.
        catalog.CheckerMark(TokenSpecialAttribute.ZeduRovodi, new()
        {
            Picture = static () => "modes/tokens/paw",
            IsShown = static () => Status == ZeduRovodiStatus.Playing,
            ChangesOn = [EventType.RRDataUpdated],
            GameOpened = static () => Stage.Current.Root.Find<RivalPawTip>()?.ShowOnce(),
        });
        catalog.TablePart("rival", order: 90, static () => new RivalPawTip());
        catalog.GameEndNews("rival", order: 55, RivalEndNews.Tell);
    }

    /// <param name="source">From where; the server counts it.</param>
    private static void Open(string source)
    {
        // The window opens even without a race; just the report to the server is left out then.
        ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
        Race?.LogRaceStartButtonClickEvent(source);
    }
}
