using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Island;

/// <summary>Lays out a level: clouds part, the island comes nearer, and the chests appear. Once an event it is explained, and the first hammers are given.</summary>
internal sealed class ZedarovOdadirLevelIntroState(ZedarovOdadirUIContext context) : IslandState(context)
{
    private const double PauseBeforeInfo = .3;

    public override async Task Process()
    {
        var isNewLevel = Island.LevelIntroSeen;
        Context.IsClickBlocked = true;
        Context.LevelSwitchSetup();
        // The bag shows already what was found last, and the level which one it is.
        (Island.RewardGrantUiInfo, Island.LevelLostGrantUiInfo) = (null, null);
        Context.DataSetup();
        await Context.CloudsAnimationAsync();
        if (isNewLevel)
            AudioManager.I.PlayEffect(IslandSounds.Nearer);
        await Context.PanUIAsync();
        await Context.ComponentsEntryAnimAsync();
        await Context.ChestLayout.ShowAllChestAppearAnimations();
        if (Island.HasLostBag)
        {
            Island.HasLostBag = false;
            ModalManager.I.OpenFloatMessage("ISLAND_BAG_LOST");
        }
        if (!IslandMemory.InfoPopupShownForEvent(Island.EventId))
        {
            await Context.Pause(PauseBeforeInfo);
            await Awaitable.FromCallback(static done => IslandInfoSheet.Open(ZedarovOdadirUIContext.LaunchSource, ModalLaunchType.SystemLaunch, done));
            IslandMemory.SetEventInfoPopupSeenFor(Island.EventId);
        }
        if (Island.CanGrantFreeAmmo)
            await Context.OfferHammers();
        Island.LevelIntroSeen = true;
        Context.IsClickBlocked = false;
    }
}
