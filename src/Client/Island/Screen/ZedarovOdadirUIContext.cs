using System.Numerics;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Island;

/// <summary>
/// All that the island's screen shows, and every step that its states can let it play. It decides nothing: what there is to show comes from the data.
/// </summary>
public sealed partial class ZedarovOdadirUIContext(Action leave) : Node
{
    /// <summary>By this a host knows in the usage events what the island has offered.</summary>
    public const string LaunchSource = "fi_modal";

    private const float SlideSeconds = .5f, Away = 420;

    private Action<IslandTap>? tapped;

    private static ZedarovOdadirManager Island => ZedarovOdadirManager.Own!;

    /// <summary>The island takes no taps, whatever it shows. The way out stays open.</summary>
    public bool IsClickBlocked { set => clickBlocker.Active = value; }

    /// <summary>It waits for the player.</summary>
    public bool Rests => tapped != null && !clickBlocker.Active;

    /// <summary>The chests on the screen are those of the level that the player is on.</summary>
    public bool ShowsLevel => ChestLayout.Shows(Island.Chests);

    /// <summary>Waits until the player wants something, or something has happened that he doesn't know of.</summary>
    public Task<IslandTap> NextTap() => Awaitable.FromGenericCallback<IslandTap>(done => tapped = done);

    public void Tell(IslandTap tap)
    {
        var waiting = tapped;
        tapped = null;
        waiting?.Invoke(tap);
    }

    /// <summary>Lays out everything as the data says.</summary>
    public void DataSetup()
    {
        ChestLayout.SetChestsData(Island.Chests);
        var level = Island.Data!.CurrLevelData!;
        LevelRewardsUi.SetRewards(level.LevelCompleteRewards!, level.IsClaimed);
        ProgressionUi.SetLevel(level.LevelNum, ZedarovOdadirManager.Table.NumLevels);
        ShowLevelNumber(level.LevelNum);
        ShowFigures();
    }

    /// <summary>What can change while the level stays.</summary>
    public void ShowFigures()
    {
        timer.ShowTime(Island.EventTtl);
        AmmoUi.SetCount(Island.CurrAmmo);
        AmmoUi.SetPurchaseIndicatorEnabled(Island.GetEventStatus() == EventStatus.Active);
        KittyBagUi.SetKittyBagRewards(Island.Data!.CurrKittyBagData!.StoredRewards!);
        // An answer that came too late has opened some without a show.
        foreach (var chest in Island.Chests)
            if (chest.IsClaimed && ChestLayout.FindChest(chest.ChestId!) != null)
                ChestLayout.DestroyChest(chest.ChestId!, chest.UiSlotId);
    }

    /// <summary>Everything is in its place, without a show.</summary>
    public void SetupStaticOpenState()
    {
        DataSetup();
        jar.Scale = new Vector2(GetTargetScale(Island.Data!.CurrLevelData!.LevelNum));
        ChestLayout.ShowAllChestsNoAnim();
    }

    /// <summary>Before another level: the bars leave, and clouds come over the island.</summary>
    public void LevelSwitchSetup()
    {
        (header.Shift, footer.Shift) = (new Vector2(0, Away), new Vector2(0, -Away));
        ChestLayout.DestroyAllChests();
        clouds.Cover();
    }

    public Task CloudsAnimationAsync() => clouds.Part();

    public Task PanUIAsync() => Awaitable.FromCallback(done => jar.ScaleTo(GetTargetScale(Island.Data!.CurrLevelData!.LevelNum), SlideSeconds).OnDone(done));

    public Task ComponentsEntryAnimAsync() => Awaitable.FromCallback(done => new Sequence()
        .Append(header.ShiftTo(Vector2.Zero, SlideSeconds).With(Eases.OutCubic))
        .Join(footer.ShiftTo(Vector2.Zero, SlideSeconds).With(Eases.OutCubic))
        .Call(done).For(this));

    /// <summary>The free ones as long as they are there, then those for gems.</summary>
    public async Task OfferHammers()
    {
        IsClickBlocked = true;
        var got = await (Island.CanGrantFreeAmmo
            ? IslandDialog<AmmoClaimAsyncResponse>.Ask(ModalNames.ZedarovOdadirFreeAmmoModal)
            : IslandDialog<AmmoClaimAsyncResponse>.Ask(ModalNames.ZedarovOdadirPaidAmmoModal, ModalLaunchType.UserLaunch));
        if (got != null)
            await ShowAmmoCollectionAnimationAsync(got.StartPos, got.AmmoGranted);
        AmmoUi.SetCount(Island.CurrAmmo);
    }

    public Task Pause(double seconds) => Awaitable.FromCallback(done => AfterReal(seconds, done));

    private void PlayKittyBag()
    {
        if (Island.Data?.CurrKittyBagData?.StoredRewards is { Count: > 0 } rewards)
            tooltip.Toggle(KittyBagUi, rewards);
        else
            ModalManager.I.OpenFloatMessage("FI_EMPTY_KITTY_BAG");
    }
}

/// <summary>What the player has clicked on. Neither a chest nor the hammers: things have changed by themselves.</summary>
public readonly record struct IslandTap(string? Chest = null, bool IsOnHammers = false);
