/*
 * Connects the token race to the rest of the client: the player's race manager and the server
 * messages it receives, two modals, the lobby entry with its introduction and result check, and
 * the parts shown at the table. AddTo registers all of it once. The callbacks look up Race and
 * Theme each time they are called, so they follow the current race and its look, and each has an
 * answer for when there is no manager.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Leagues;

internal sealed class TokenRaceContent : IContent
{
    /// <summary>Before the introductions.</summary>
    private const int Surfaces = 124;

    /// <summary>
    /// Null when there is no manager, which every reader here has to allow for.
    /// </summary>
    private static LiveOpsRaceManager? Race => LiveOpsRaceManager.Own;

    /// <summary>
    /// Falls back to the look of the default race type, so that titles and pictures have a name
    /// even without a manager.
    /// </summary>
    private static RaceTheme Theme => Race?.Theme ?? RaceTheme.Of(default);

    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<LiveOpsRaceManager>();
        // Each of the three messages is parsed as its own type and handed to the manager, which
        // keeps the state that the callbacks below read.
        catalog.PlayerNews<LiveOpsRaceManager, LiveOpsRaceData>(UserPayloadURI.UpdateLiveOpsRaceData, static (race, data) => race.UpdateLiveOpsRaceData(data));
        catalog.PlayerNews<LiveOpsRaceManager, LiveOpsRaceStartAck>(UserPayloadURI.LiveOpsRaceStartAck, static (race, answer) => race.OnLiveOpsRaceStartAck(answer));
        catalog.PlayerNews<LiveOpsRaceManager, LiveOpsRaceRewardAck>(UserPayloadURI.LiveOpsRaceRewardAck, static (race, answer) => race.OnClaimLiveOpsRewardsAck(answer));
        catalog.Modal<LiveOpsRaceLeaderboardModal>(ModalNames.LiveOpsRaceLeaderboardModal);
        catalog.Modal<LiveOpsRaceStartPopUp>(ModalNames.LiveOpsRaceStartPopup);
        AddLobby(catalog);
        AddGame(catalog);
    }

    private static void AddLobby(Catalog catalog)
    {
        // Without a manager or event times the event is inactive. Otherwise the status carries the
        // seconds to the next end and the next start. The card has a status of its own, which a
        // running race or an open result keeps active.
        catalog.Feature(FeatureType.LIVE_OPS_RACE, static () => new FeatureInfo
        {
            FeatureType = FeatureType.LIVE_OPS_RACE,
            EventType = FeatureEventType.LiveOpsRace,
            AssetsRef = new() { TitleLocaleTag = "AIR_RACE", FeatureSprite = "lobby/race" },
            GetTitleCustomProvider = static () => Theme.Title,
            GetFeatureEventStatusCustomProvider = static () => Race is not { Data.featureEventTimeData: { } times } race ? new(FeatureEventStatus.Inactive)
                : new(race.IsEventActive ? FeatureEventStatus.Active : FeatureEventStatus.Inactive, (float)times.timeLeftToNextEndInSeconds, (float)times.timeLeftToNextStartInSeconds),
            // A race goes on after the event, and its result waits.
            GetCardStatusCustomProvider = static () => Race is { } race && (race.IsLiveOpsRaceActive || race.IsResultOpen) ? FeatureEventStatus.Active : null,
            OpenEvent = static isInfo =>
            {
                // Returns before the log call, so that only opening the race is counted, not
                // reading about it.
                if (isInfo)
                {
                    RaceOpeners.OpenInfo();
                    return;
                }
                // The same opener serves the home page and the events page; the name that is
                // logged tells them apart.
                FirebaseManager.LogEvent(ScreenState.I.OnHomePage ? "Race_widget" : "Events_race_click");
                RaceOpeners.Open();
            },
            OpensInAnyStatus = true,
            CanCallOut = static () => false,
        });
        // The countdown prefers the race to the event: with 500 seconds left in a race and two
        // days in the event it shows 500. The time to the next start is given only when neither a
        // race nor a result is open. Missing times count as 0. The note follows the same order:
        // place and score, then the ended race, then the next level.
        catalog.LobbyThing("race", new(CabinetRow.Events, Place: 10)
        {
            Feature = FeatureType.LIVE_OPS_RACE,
            Picture = static () => $"lobby/{Theme.Thing}",
            Waits = static () => Race is { IsResultOpen: true } ? 1 : 0,
            EndsIn = static () => Race is not { } race ? 0 : race.IsLiveOpsRaceActive ? race.Data.raceEndTime : race.Data.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0,
            RestsFor = static () => Race is { IsLiveOpsRaceActive: false, IsResultOpen: false } race ? race.Data.featureEventTimeData?.timeLeftToNextStartInSeconds ?? 0 : 0,
            Changes = [EventType.OnLiveOpsRaceDataUpdate, EventType.OnLiveOpsRaceEnd],
            Card = new("Harbour")
            {
                Sentence = "RACE_HOW",
                Action = "OPEN_IT",
                Note = static () => Race is not { } race ? "" : race.IsLiveOpsRaceActive ? DescribePlace(race)
                    : race.IsResultOpen ? "RACE_ENDED" : LocaleManager.I.GetLocaleString("RACE_WAITS", ("NMBR", race.GetNextLiveOpsRaceLevel())),
            },
        });
        // Invites only to a race that can be started now: the feature is unlocked, the event is on
        // and no race is running. The time left is that of the event.
        catalog.LobbyIntroduction("race", Surfaces, static () => FeatureManager.I.IsFeatureUnlocked(FeatureType.LIVE_OPS_RACE) && Race is { IsLiveOpsRaceActive: false, IsEventActive: true },
            static () => Race?.Data.featureEventTimeData?.timeLeftToNextEndInSeconds ?? 0, RaceOpeners.Open, reachesAll: false);
        // Puts the race window into the lobby's queue as long as a result is open, so the player
        // comes to it without pressing anything.
        catalog.LobbyCheck("race-result", Surfaces, static () =>
        {
            if (Race is { IsResultOpen: true })
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, RaceOpeners.Open, waitInSecs: .5f);
        });
        // Null leaves the figure out, both when no race is running and for stakes that give no
        // tokens.
        catalog.ArenaFigure("race", order: 6, static stake => Race is { IsLiveOpsRaceActive: true } && stake.LiveOpsRaceTokens > 0
            ? new(Theme.Token, $"{stake.LiveOpsRaceTokens}") : null);
    }

    private static void AddGame(Catalog catalog)
    {
        // The mark depends on a running race, and the end of the race is the event on which it
        // changes. Opening a game asks for the entry animation, and the tokens are dealt on the
        // event that reports its end, so an animation that never reports would hold them back.
        catalog.CheckerMark(TokenSpecialAttribute.LiveOpsRace, new()
        {
            Picture = static () => Theme.Token,
            IsShown = static () => Race is { IsLiveOpsRaceActive: true },
            ChangesOn = [EventType.OnLiveOpsRaceEnd],
            Score = static () => Race?.Data.raceScore ?? 0,
            GameOpened = static () => EventManager.I.TriggerEvent(EventType.ShowLiveOpsEntryAnimation),
            DealtOn = EventType.LiveOpsRaceGameStartAnimationOver,
        });
        catalog.TablePart("race", order: 80, static () => new LiveOpsEntryAnimator());
        catalog.GameEndNews("race", order: 50, RaceEndNews.Tell);
    }

    /// <summary>"Place 2 · 12".</summary>
    private static string DescribePlace(LiveOpsRaceManager race) =>
        LocaleManager.I.GetLocaleString("RACE_PLACE", ("NMBR", race.GetLiveOpsRaceRank())) + string.Create(CultureInfo.InvariantCulture, $" · {race.Data.raceScore}");
}
