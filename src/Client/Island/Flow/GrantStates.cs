using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Island;

// What an opened chest held. Each forgets what it has to show only when the player has seen it: if the screen closes before, it shows it again.

internal sealed class ZedarovOdadirChestRewardGrantState(ZedarovOdadirUIContext context) : IslandState(context)
{
    public override async Task Process()
    {
        var info = Island.RewardGrantUiInfo!;
        Island.RewardGrantUiInfo = null; // the bag has it, whatever happens here
        Context.IsClickBlocked = true;
        await Context.OpenRewardForChestAndMoveTillBag(info);
    }
}

internal sealed class ZedarovOdadirLevelCompleteGrantState(ZedarovOdadirUIContext context) : IslandState(context)
{
    private const double PauseAfterwards = .3;

    public override async Task Process()
    {
        var info = Island.LevelCompleteGrantUiInfo!;
        Context.IsClickBlocked = true;
        await Context.LevelUpFullAnimAsync(info);
        if (info.CompletedLevelIsLastLevel)
        {
            await IslandDialog<bool>.Ask(ModalNames.ZedarovOdadirEventCompleteRewardsModal);
            IslandMemory.SetEventCompleteModalShown(Island.EventId);
        }
        // Another treasure may have been found meanwhile, by an answer that came late.
        if (Island.LevelCompleteGrantUiInfo == info)
            Island.LevelCompleteGrantUiInfo = null;
        if (info.CompletedLevelIsLastLevel)
            return;
        await Context.ProgressionUi.PlayNextLevelAnimation(info.StartLevel);
        await Context.Pause(PauseAfterwards);
    }
}

/// <param name="isFirst">The player meets his first bomb, and learns how it is put out.</param>
internal sealed class ZedarovOdadirLevelFailedGrantState(ZedarovOdadirUIContext context, bool isFirst) : IslandState(context)
{
    private const double PauseAfterwards = .4;

    public override async Task Process()
    {
        var info = Island.BombGrantUiInfo!;
        Context.IsClickBlocked = true;
        var bomb = await Context.ShowBomb(info.ChestId);
        // After a new start its chest may be gone, and there is nothing to point at.
        if (isFirst && bomb != null)
            await Context.BombFtueHandler.Explain((int)BombFtueState.BombChestInfo, bomb);
        bomb?.Active = false;
        var answer = Island.IsBombHarmless ? await ZedarovOdadirManager.LetBombGoOff(Context) : await IslandDialog<BombHitResponse?>.Ask(ModalNames.ZedarovOdadirBombHitModal);
        // He has left for a friend's game, and decides when he is back.
        if (answer == null)
            return;
        bomb?.Active = true;
        Island.BombGrantUiInfo = null;
        if (answer == BombHitResponse.BombBlasted)
        {
            await Context.BombBlastedAnimTask(bomb, info.ChestId);
            if (Island.LevelLostGrantUiInfo is { } lost)
                await Context.ProgressionUi.PlayLevelLostAnimation(lost.StartLevel, lost.LevelToGoTo);
            // Also if it goes on on the same level: its chests are new.
            await Context.Pause(PauseAfterwards);
            return;
        }
        if (answer == BombHitResponse.Revived)
            IslandMemory.BombFtueCurrState = BombFtueState.FtueOverState;
        await Context.BombReviveAnimTask(bomb, info.ChestId);
    }
}
