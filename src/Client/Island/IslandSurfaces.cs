/*
 * Hooks the island into the rest of the client: the feature list, the lobby, the stakes, the end
 * of a game, the VIP presents and the rewards that hold hammers. AddTo registers it all once,
 * mostly as callbacks that ask the manager again at each call, so they must bear a missing manager
 * or an event that has ended. Open answers a click in the lobby, while Introduce is the lobby's
 * own check and puts an announcement in the queue.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

/// <summary>Where the island shows outside its own screen: in the lobby, on stakes, after a game and wherever rewards are told of.</summary>
internal sealed class IslandSurfaces : IContent
{
    private const int IntroductionOrder = 90, ChestsOfBeginners = 2;

    private static ZedarovOdadirManager? Island => ZedarovOdadirManager.Own;

    /// <summary>
    /// Without a manager the status is null, which matches neither value, so the answer is false.
    /// </summary>
    private static bool IsPlayable => Island?.GetEventStatus() is EventStatus.Active or EventStatus.GracePeriodActive;

    public void AddTo(Catalog catalog)
    {
        catalog.Feature(FeatureType.ZedarovOdadir, static () => new FeatureInfo
        {
            FeatureType = FeatureType.ZedarovOdadir,
            EventType = FeatureEventType.ZedarovOdadir,
            AssetsRef = new() { TitleLocaleTag = "FORTUNE_ISLAND", FeatureSprite = "lobby/island" },
            GetFeatureEventStatusCustomProvider = static () => Island?.GetFeatureEventStatus() ?? new(FeatureEventStatus.Disabled),
            OpenEvent = Open,
            // Once, and only to a player who has hardly begun.
            CanCallOut = static () => !IslandMemory.EventsCalloutSeen && Island is { Data.CurrLevelData.LevelNum: <= 1, NumClaimedChests: < ChestsOfBeginners },
            CalledOut = static () => IslandMemory.EventsCalloutSeen = true,
        });
        // Waits adds the free hammers to those in hand while they can be claimed: 3 in hand and 5
        // free make 8. Progress counts finished levels, so a player on level 4 has 3; once the
        // event is completed there is no next level, and the current one counts as well.
        catalog.LobbyThing("island", new(CabinetRow.Events, Place: 50)
        {
            Feature = FeatureType.ZedarovOdadir,
            Modal = ModalNames.ZedarovOdadirMainModal,
            Title = "ISLAND_SHORT",
            Waits = static () => IsPlayable ? Island!.CurrAmmo + (Island.CanGrantFreeAmmo ? Island.FreeAmmo : 0) : 0,
            Changes = [EventType.ZedarovOdadirLevelDataUpdatedForWidgets, EventType.ZedarovOdadirActiveTimerEnd, EventType.ZedarovOdadirGracePeriodActiveTimerEnd, EventType.ZedarovOdadirNextEventStarted, EventType.VipDataUpdated],
            Card = new("Harbour")
            {
                Sentence = "ISLAND_SENTENCE",
                Action = "SET_SAIL",
                Progress = static () => Island is { Data: { } data } island ? new(island.IsEventCompleted ? data.CurrLevelData!.LevelNum : data.CurrLevelData!.LevelNum - 1, ZedarovOdadirManager.Table.NumLevels) : null,
                Prize = static () => ZedarovOdadirManager.Table.EventCompleteRewards?.Cast<GameRewardsInfo?>().FirstOrDefault(),
            },
        });
        catalog.LobbyCheck("island", IntroductionOrder, Introduce, needsRoom: true);
        // Hammers won as a reward go straight to the player's manager. A reward without
        // eventAmmoInfo adds 0.
        catalog.EventAmmo(FeatureType.ZedarovOdadir, new RewardKind("HAMMERS", static _ => new Sprite("events/hammer"))
        {
            Take = static (user, reward) => user.Part<ZedarovOdadirManager>().AddAmmo(reward.eventAmmoInfo?.AmmoCount ?? 0),
        });
        catalog.VipPresent(new(VipBoostsManager.ZedarovOdadir, "events/hammer", "HAMMERS", static (page, failed) => ZedarovOdadirManager.ClaimAmmo(page, static _ => { }, failed))
        {
            CanBeHad = static () => ZedarovOdadirManager.IsUnlocked && Island is { CanGrantFreeAmmo: true },
        });
        // Null leaves the figure off the stake. Unlike IsPlayable, this asks for Active alone, so
        // nothing is promised in the grace period.
        catalog.ArenaFigure("island", order: 50, static stake => stake.ZedarovOdadirAmmoCount > 0 && ZedarovOdadirManager.IsUnlocked && Island?.GetEventStatus() == EventStatus.Active
            ? new("events/hammer", string.Create(CultureInfo.InvariantCulture, $"+{stake.ZedarovOdadirAmmoCount}")) : null);
        // A result without ammoDelta gives null, which is not above 0, so there is no news; an
        // award of 3 reads "+3".
        catalog.GameEndNews("island", order: 80, static game => game.Result.ammoDelta?.GetValueOrDefault((int)AmmoType.ZedarovOdadir).ammoRewardAwarded is > 0 and var won
            ? new EndNews("island") { Gain = string.Create(CultureInfo.InvariantCulture, $"+{won}"), Title = "FORTUNE_ISLAND" } : null);
    }

    /// <summary>
    /// Help goes first, whatever the event's state. A completed event goes to the meta modal,
    /// because the main screen has no state for EventComplete and closes on it.
    /// </summary>
    private static void Open(bool explains)
    {
        if (explains)
            IslandInfoSheet.Open("lobby");
        else if (Island is { IsEventCompleted: true, Data: not null })
            OpenMeta(ZedarovOdadirMetaType.EventComplete, ModalLaunchType.UserLaunch);
        else
            ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal, new ModalData { LaunchSource = "lobby", ShouldLogServerEvents = true });
    }

    /// <summary>
    /// Reads EventId from the manager at the moment of opening, so Island must not be null by then.
    /// </summary>
    private static void OpenMeta(ZedarovOdadirMetaType type, ModalLaunchType launch) => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMetaModal,
        new ZedarovOdadirMetaModalData { LaunchSource = "lobby", LaunchType = launch, ShouldLogServerEvents = true, MetaType = type, EventId = Island!.EventId });

    /// <summary>Once an event it is announced, and once it is said that it is done.</summary>
    private static void Introduce()
    {
        // The data must be there, as the lines below read the event from it, and the feature must
        // be active for the feature manager too.
        if (!ZedarovOdadirManager.IsUnlocked || Island is not { Data: not null } island || FeatureManager.I.GetFeatureEventStatusData(FeatureEventType.ZedarovOdadir)?.featureStatus.status != FeatureEventStatus.Active)
            return;
        // Read once, so that the queued action still opens the kind of modal that was checked and
        // marks the same event, even if its turn comes much later.
        var (id, isDone) = (island.EventId, island.IsEventCompleted);
        if (isDone ? IslandMemory.EventCompleteModalShown(id) : IslandMemory.EventIntroSeenFor(id))
            return;
        // The intro is marked as seen only when its turn comes. If the queue never reaches it, the
        // next check can announce it again.
        WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () =>
        {
            OpenMeta(isDone ? ZedarovOdadirMetaType.EventComplete : ZedarovOdadirMetaType.Intro, ModalLaunchType.SystemLaunch);
            if (!isDone)
                IslandMemory.SetEventIntroSeenFor(id);
        });
    }
}
