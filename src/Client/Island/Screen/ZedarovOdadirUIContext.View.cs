/*
 * Holds the screen's nodes and joins them into one tree in Build, after which the other methods of
 * the class only fill, move or switch them. The jar carries the island in layers, header and
 * footer carry the bars, and the flying layer takes what moves between them. The two lessons are
 * made in Build as well, with functions that look up the thing each step points at.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Island;

namespace Ruzizezare.Client.Island;

public sealed partial class ZedarovOdadirUIContext
{
    /// <summary>
    /// FarScale is the jar's size on level 1, and GetTargetScale climbs evenly from it to 1 on the
    /// last level. With 11 levels, level 1 gives .94, level 6 gives .97 and level 11 gives 1.
    /// </summary>
    private const float Margin = 24, IslandTop = 164, FarScale = .94f;

    private readonly TimeChip timer = new();
    private readonly Node jar = new() { Left = 0, Width = 640, Height = 700, KeepsDirection = true, Pivot = new Vector2(.5f, .1f) };
    private readonly IslandClouds clouds = new();
    private readonly Label plate = new() { Style = Styles.Number with { Color = new(0xFF3A1D08), LineHeight = 34 }, Left = 200, Width = 240, Top = 622, Align = Align.Center };
    private readonly Node header = new() { Left = 0, Right = 0, Height = 64 };
    private readonly Node footer = new() { Left = 0, Right = 0, Height = 212 };
    /// <summary>
    /// Top = 92 leaves the strip above uncovered. Rests reads Active too, so switching this on also
    /// marks the screen as busy.
    /// </summary>
    private readonly Node clickBlocker = new() { Left = 0, Right = 0, Top = 92, Bottom = 0, CatchesPointer = true, Active = false };
    private readonly RewardInfoTooltip tooltip = new();

    /// <summary>Over all that the page shows: what flies from place to place.</summary>
    private readonly Node flying = new() { Inset = 0 };

    /// <summary>
    /// Null until Build has run, in spite of the type, as is BombFtueHandler.
    /// </summary>
    public IslandLesson InitialFtueHandler { get; private set; } = null!;
    /// <summary>
    /// Its step refers back to this same property. That works because the function reads it when
    /// called, not while the lesson is being constructed.
    /// </summary>
    public IslandLesson BombFtueHandler { get; private set; } = null!;
    public ZedarovOdadirProgressionUI ProgressionUi { get; } = new() { Start = 32, End = Margin };
    public ZedarovOdadirChestLayoutUI ChestLayout { get; } = new() { Inset = 0 };
    public ZedarovOdadirKittyBagUI KittyBagUi { get; } = new() { Name = "Bag", Grow = 1 };
    public ZedarovOdadirAmmoUI AmmoUi { get; } = new() { Name = "Hammers", Width = 204 };
    public ZedarovOdadirLevelRewardsUI LevelRewardsUi { get; } = new() { Left = Margin, Right = Margin, Top = 0 };

    protected override void Build()
    {
        Inset = 0;
        // Later children lie over earlier ones: the clouds can hide ground and chests, yet stay
        // behind the glass and the level plate.
        jar.Children.Add(
        [
            new Sprite("events/island/ground") { Left = -60, Top = 0, Size = new Vector2(760) },
            ChestLayout,
            clouds,
            new Sprite("events/island/glass") { Size = new Vector2(640, 700), Left = 0, Top = 0 },
            new Sprite("events/island/plate") { Size = new Vector2(236, 58), Left = 202, Top = 611 },
            plate,
        ]);
        header.Children.Add(ProgressionUi);
        footer.Children.Add(LevelRewardsUi);
        footer.Children.Add(new Row { Left = Margin, Right = Margin, Top = 88, Height = 124, Gap = 14, Align = Align.Stretch, Children = { KittyBagUi, AmmoUi } });
        // The order matters here as well: the blocker comes after jar and bars to catch their
        // taps, and tooltip, flying layer and lessons come after the blocker.
        Children.Add(
        [
            jar.At(IslandTop, .4f),
            header.At(100, .15f),
            footer.At(868, .75f),
            new PageHead("FORTUNE_ISLAND", leave, timer, new IconButton(Icons.InformationVariant, static () => IslandInfoSheet.Open(LaunchSource)) { Name = "Info" }),
            clickBlocker,
            tooltip,
            flying,
            InitialFtueHandler = new IslandLesson(
            [
                new((int)InitialFtueState.HammerInfo, "ISLAND_LEARN_HAMMER", () => AmmoUi),
                new((int)InitialFtueState.ChestInfo, "ISLAND_LEARN_CHEST", () => FindChestAt(IslandChests.FirstReward)),
                new((int)InitialFtueState.KittyBagInfo, "ISLAND_LEARN_BAG", () => KittyBagUi),
                new((int)InitialFtueState.TreasureChestInfo, "ISLAND_LEARN_TREASURE", () => FindChestAt(IslandChests.FirstTreasure)),
                new((int)InitialFtueState.TreasureProgressionInfo, "ISLAND_LEARN_LEVELS", () => ProgressionUi),
                new((int)InitialFtueState.CheckpointInfo, "ISLAND_STEP_4_TEXT", () => ProgressionUi.FindCheckpoint()),
            ]),
            BombFtueHandler = new IslandLesson([new((int)BombFtueState.BombChestInfo, "ISLAND_LEARN_BOMB", () => BombFtueHandler.Thing)]),
        ]);
        KittyBagUi.Clicked += PlayKittyBag;
        // A table without final rewards gives an empty list instead of null.
        ProgressionUi.EndChest.Clicked += () => tooltip.Toggle(ProgressionUi.EndChest, ZedarovOdadirManager.Table.EventCompleteRewards ?? []);
    }

    /// <summary>
    /// Goes from slot to chest id in the data, then from id to the node on the screen. Null if
    /// either step finds nothing.
    /// </summary>
    private ZedarovOdadirChestUI? FindChestAt(string slot) => Island.Chests.FirstOrDefault(chest => chest.UiSlotId == slot) is { } chest ? ChestLayout.FindChest(chest.ChestId!) : null;

    /// <summary>
    /// Level 3 of 20 reads as the translated word followed by "3 / 20", with digits formatted the
    /// same in all cultures.
    /// </summary>
    private void ShowLevelNumber(int level) =>
        plate.Text = string.Create(CultureInfo.InvariantCulture, $"{LocaleManager.I.GetLocaleString("LEVEL")} {level} / {ZedarovOdadirManager.Table.NumLevels}");

    /// <summary>The further on, the nearer the island.</summary>
    private static float GetTargetScale(int level) => float.Lerp(FarScale, 1, Math.Clamp((level - 1f) / Math.Max(1, ZedarovOdadirManager.Table.NumLevels - 1), 0, 1));
}
