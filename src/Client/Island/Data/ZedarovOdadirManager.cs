using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Island;

/// <summary>
/// Where the player stands on Fortune Island: hammers from games open its chests, and each level hides a treasure. The server knows what is in
/// them; what it answers is taken here, no matter which screen waits for it. What the screen has not shown yet stays in <see cref="RewardGrantUiInfo"/> and its
/// like until it has.
/// </summary>
public sealed partial class ZedarovOdadirManager : PlayerPart
{
    /// <summary>The server closes a little later, so no player hits a chest in vain.</summary>
    private const int EventEndBufferInSeconds = 10;

    private double toEnd, toClose, toLoss, toNext;

    /// <summary>The signed-in player's; null while there is none.</summary>
    public static ZedarovOdadirManager? Own => UserManager.I.userData?.Part<ZedarovOdadirManager>();

    public static bool IsUnlocked => FeatureManager.I.IsFeatureUnlocked(FeatureType.ZedarovOdadir);

    public static ZedarovOdadirConfig Table => ConfigManager.I.GetConfig<ZedarovOdadirConfig>();

    /// <summary>Null until the server has told something usable.</summary>
    public ZedarovOdadirData? Data { get; private set; }

    public ZedarovOdadirRewardGrantUiInfo? RewardGrantUiInfo { get; set; }
    public ZedarovOdadirBombGrantUiInfo? BombGrantUiInfo
    {
        get;
        set
        {
            field = value;
            if (!UseMockData)
                IslandMemory.SetOpenBomb(User.gameCode, value);
        }
    }

    /// <summary>There is nothing to lose and nothing to decide. Only the first of all bombs is free, too: it is there to learn from.</summary>
    public bool IsBombHarmless => BombGrantUiInfo is { RevivalCostInGems: 0 } && Data!.BombFtueDone;

    public ZedarovOdadirLevelCompleteGrantUiInfo? LevelCompleteGrantUiInfo { get; set; }
    public ZedarovOdadirLevelLostGrantUiInfo? LevelLostGrantUiInfo { get; set; }

    /// <summary>A bomb went off while the program was closed, and the player has not been told yet.</summary>
    public bool HasLostBag { get; set; }

    /// <summary>The player has seen the island appear since the program began, or since the event did.</summary>
    public bool LevelIntroSeen { get; set; }

    public int CurrAmmo => Data?.CurrAmmo ?? 0;

    public int EventId => Data?.EventMetaData!.EventId ?? 0;

    public IReadOnlyList<ChestData> Chests => Data?.CurrLevelData!.LevelChests ?? [];

    public int NumClaimedChests => Chests.Count(static chest => chest.IsClaimed);

    public bool IsEventCompleted => Data?.CurrLevelData is not { } level || level.LevelNum == Table.NumLevels && level.IsClaimed;

    /// <summary>Seconds until the event ends, and after that until nothing can be opened any more.</summary>
    public double EventTtl => toEnd > 0 ? toEnd : toClose;

    public int FreeAmmo => User.Part<VipBoostsManager>().GetGift(VipBoostsManager.ZedarovOdadir, Table.FreeAmmoGrant);

    public bool CanGrantFreeAmmo => Data is { FreeAmmoGranted: false } && GetEventStatus() == EventStatus.Active;

    public EventStatus GetEventStatus() =>
        Data == null ? EventStatus.Invalid
        : toClose <= 0 ? EventStatus.EventOver
        : IsEventCompleted ? EventStatus.EventComplete
        : toEnd > 0 ? EventStatus.Active : EventStatus.GracePeriodActive;

    /// <summary>For the lobby: in the while after the event it is still there for a player who has hammers left.</summary>
    public FeatureEventStatusSpecificInfo GetFeatureEventStatus() =>
        Data == null ? new(FeatureEventStatus.Disabled)
        : toEnd > 0 ? new(FeatureEventStatus.Active, (float)toEnd)
        : toClose > 0 && CurrAmmo > 0 ? new(FeatureEventStatus.Active, (float)toClose)
        : new(FeatureEventStatus.Inactive, timeToStartInSeconds: (float)toNext);

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon) => AddAmmo(result.AmmoRewardOf(AmmoType.ZedarovOdadir));

    public void AddAmmo(int count)
    {
        if (Data == null || count == 0)
            return;
        Data.CurrAmmo += count;
        TellChange();
    }

    public override void OnReconnected() => Ask(UserPayloadURI.ZedarovOdadirData);

    public override void Count(double elapsed)
    {
        if (RunsOut(ref toEnd, elapsed))
            AtEnd(TellOfEnd);
        if (RunsOut(ref toClose, elapsed))
            AtEnd(static () => EventManager.I.TriggerEvent(EventType.ZedarovOdadirGracePeriodActiveTimerEnd));
        // Hammers that are left are lost when the server closes, and those that come after that are for the next event.
        if (RunsOut(ref toLoss, elapsed) | RunsOut(ref toNext, elapsed))
            Ask(UserPayloadURI.ZedarovOdadirData);
    }

    /// <summary>A player who has hammers left has to hurry now.</summary>
    private static void TellOfEnd()
    {
        if (IsUnlocked && Own is { CurrAmmo: > 0, IsEventCompleted: false } && Stage.Current.Scenes.ActiveName == SceneNames.Home)
            ModalManager.I.OpenFloatMessage("FI_ACTIVE_PERIOD_END_TEXT");
        EventManager.I.TriggerEvent(EventType.ZedarovOdadirActiveTimerEnd);
    }

    private static void TellChange() => EventManager.I.TriggerEvent(EventType.ZedarovOdadirLevelDataUpdatedForWidgets);
}

public enum EventStatus
{
    Active = 0,
    GracePeriodActive = 1,
    EventOver = 2,
    EventComplete = 3,
    Invalid = 4,
}
