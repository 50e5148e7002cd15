using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Island;
using static Ruzizezare.Client.Island.InitialFtueState;

namespace Ruzizezare.Client.Island;

/// <summary>
/// The first lesson. Two of its steps open real chests. It goes on where the player left it, and passes over what he has done since: a chest may have been
/// opened by an answer that no screen waited for any longer.
/// </summary>
internal sealed class ZedarovOdadirFtueInitialState(ZedarovOdadirUIContext context) : IslandState(context)
{
    /// <summary>The lesson has to wait until the player has hammers.</summary>
    public bool IsDue => !Island.Data!.InitialFtueDone && IslandMemory.InitialFtueCurrState < FtueOverState && (Island.CurrAmmo > 0 || FindStep() > TreasureChestInfo);

    public override async Task Process()
    {
        var step = FindStep();
        IslandMemory.InitialFtueCurrState = step;
        if (step == FtueOverState)
        {
            Island.Data!.InitialFtueDone = true;
            return;
        }
        Context.ShowFigures();
        Context.IsClickBlocked = false;
        await Context.InitialFtueHandler.Explain((int)step);
        Context.IsClickBlocked = true;
        if (step is ChestInfo or TreasureChestInfo)
        {
            // What it held is shown next, as always. After a failure the same step comes again.
            if (Island.Chests.FirstOrDefault(chest => chest.UiSlotId == GetSlot(step)) is { IsClaimed: false } chest && !ModalManager.I.CanShowNetworkError(checkRouter: true))
            {
                await ZedarovOdadirManager.ClaimChest(chest.ChestId!, Context);
                Context.AmmoUi.SetCount(Island.CurrAmmo);
            }
            else
                await Context.Pause(.5);
            if (!IsDone(step))
                return;
        }
        IslandMemory.InitialFtueCurrState = step + 1;
    }

    /// <summary>The one at which the player left, or the first that is not done.</summary>
    private static InitialFtueState FindStep()
    {
        var step = IslandMemory.InitialFtueCurrState is Unassigned ? HammerInfo : IslandMemory.InitialFtueCurrState;
        while (step < FtueOverState && IsDone(step))
            step++;
        return step;
    }

    private static bool IsDone(InitialFtueState step) => Island.Data!.CurrLevelData!.LevelNum > 1
        ? step <= TreasureChestInfo
        : step == ChestInfo && !Island.Chests.Any(chest => chest.UiSlotId == GetSlot(step) && !chest.IsClaimed);

    private static string GetSlot(InitialFtueState step) => step == ChestInfo ? IslandChests.FirstReward : IslandChests.FirstTreasure;
}
