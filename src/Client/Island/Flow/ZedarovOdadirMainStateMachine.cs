using Ruzizezare.Client.Ui;
using static Ruzizezare.Client.Island.ZedarovOdadirUIStateType;

namespace Ruzizezare.Client.Island;

/// <summary>
/// Drives the island's screen. One state runs at a time, to its end, and the next one follows from the data alone: so it makes no difference whether an
/// answer came late, the event ended meanwhile, or the program was started anew.
/// </summary>
internal sealed class ZedarovOdadirMainStateMachine(ZedarovOdadirMainModal modal, ZedarovOdadirUIContext context)
{
    private const double PauseAfterFailure = .5;

    private readonly Dictionary<ZedarovOdadirUIStateType, IslandState> states = new()
    {
        [Intro] = new ZedarovOdadirLevelIntroState(context),
        [FtueInitial] = new ZedarovOdadirFtueInitialState(context),
        [FtueBomb] = new ZedarovOdadirLevelFailedGrantState(context, isFirst: true),
        [Active] = new ZedarovOdadirActiveState(context),
        [ChestRewardGrant] = new ZedarovOdadirChestRewardGrantState(context),
        [LevelCompleteGrant] = new ZedarovOdadirLevelCompleteGrantState(context),
        [LevelFailedGrant] = new ZedarovOdadirLevelFailedGrantState(context, isFirst: false),
        [GracePeriodActive] = new ZedarovOdadirActiveState(context),
        [AmmoOverInGracePeriod] = new ZedarovOdadirActiveState(context),
    };

    public ZedarovOdadirUIStateType CurrStateType { get; private set; }

    private static ZedarovOdadirManager? Island => ZedarovOdadirManager.Own;

    private bool IsOpen => modal.IsAlive && ModalManager.I.IsModalOpen(modal);

    /// <summary>Until the screen closes.</summary>
    public async void Run()
    {
        while (IsOpen)
        {
            CurrStateType = NextState();
            FeatureLogger.Log(FeatureLogger.Feature.ZedarovOdadir, $"The island's screen: {CurrStateType}");
            if (!states.TryGetValue(CurrStateType, out var state))
            {
                modal.CloseFor(CurrStateType);
                return;
            }
            try
            {
                await state.Process();
            }
            catch (Exception error)
            {
                // What it waited for may have come in the player's last frame.
                if (!IsOpen || Island == null)
                    return;
                Stage.Current.Log.Write(LogLevel.Error, $"The island's screen failed in {CurrStateType}.", error);
                await context.Pause(PauseAfterFailure);
            }
        }
    }

    /// <summary>First what the player has not been shown yet, then the level that he is on, then whatever the time allows.</summary>
    private ZedarovOdadirUIStateType NextState()
    {
        if (Island is not { } island || island.GetEventStatus() is var status && status == EventStatus.Invalid)
            return InvalidState;
        if (status == EventStatus.EventOver)
            return EventOver;
        if (island.LevelCompleteGrantUiInfo != null)
            return LevelCompleteGrant;
        if (island.BombGrantUiInfo != null && island.LevelIntroSeen && context.ShowsLevel)
            return status == EventStatus.Active && !island.Data!.BombFtueDone && IslandMemory.BombFtueCurrState < BombFtueState.FtueOverState ? FtueBomb : LevelFailedGrant;
        if (status == EventStatus.EventComplete)
            return EventComplete;
        if (island.RewardGrantUiInfo != null && context.ShowsLevel)
            return ChestRewardGrant;
        if (!island.LevelIntroSeen || !context.ShowsLevel)
            return Intro;
        if (status == EventStatus.GracePeriodActive)
            return island.CurrAmmo < 1 ? AmmoOverInGracePeriod : GracePeriodActive;
        return ((ZedarovOdadirFtueInitialState)states[FtueInitial]).IsDue ? FtueInitial : Active;
    }
}
