/*
 * Builds the bomb dialog and fills it with the offer at hand. Build makes the layout once and
 * wires the two buttons to the logic in the other half of the class. Initialize there calls
 * ShowOffer for each opening, which picks words, price and visible rows by two questions: is the
 * rescue free, and is there anything in the bag. The clock and the fuse are then kept moving by
 * ShowTime.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

public sealed partial class ZedarovOdadirBombHitModal
{
    private readonly Label seconds = new() { Style = Chip.Calm with { Color = Palette.Garnet200 } };
    private readonly Locale title = new() { Style = Styles.Title, Align = Align.Center, MaxLines = 2, Shrinks = true };
    private readonly Locale text = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly Row rewards = new() { Gap = 16, Height = 84, Justify = Align.Center, Surface = new WellSurface(18) };
    private readonly ZedarovOdadirSimpleProgressionUI way = new();
    private readonly Fuse fuse = new();
    private readonly Button loseItAll = new("LET_IT_GO") { Name = "LetItGo", Kind = ButtonKind.Second, Height = 68, Grow = 1 };
    private readonly Button revive = new() { Name = "Save", Height = 68, Grow = 1.25f, Glows = true };
    private readonly Sprite hand = new("shared/hand") { Size = new Vector2(72, 102), End = 96, Bottom = -38, IgnoreLayout = true, Active = false };
    /// <summary>
    /// Made in Build, since it holds other controls; ShowOffer must not run before that.
    /// </summary>
    private Row time = null!;

    protected override void Build()
    {
        stubborn = true;
        revive.Clicked += OnClickRevive;
        // A click is not a burned-down fuse: if the server gives no answer, the player gets his
        // choice back, while after isTimeUp the loss stands.
        loseItAll.Clicked += () => LoseItAll(isTimeUp: false);
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 78, 32, 32),
            Gap = 16,
            Children =
            {
                new IslandBomb { Size = new Vector2(198, 246), Top = -172, IgnoreLayout = true },
                (time = new Row
                {
                    Top = 20,
                    Start = 20,
                    Height = 34,
                    Gap = 6,
                    Padding = (10, 0, 14, 0),
                    IgnoreLayout = true,
                    Surface = new ChipSurface(),
                    Children = { new Sprite(Icons.TimerSand) { Size = new Vector2(22), Tint = Palette.Garnet300 }, seconds },
                }),
                title,
                text,
                rewards,
                way,
                fuse,
                new DialogButtons { Padding = 0, Children = { loseItAll, revive } },
                hand,
            },
        });
    }

    /// <summary>
    /// Reads secondsLeft, so Initialize has to set that first.
    /// </summary>
    private void ShowOffer(ZedarovOdadirBombGrantUiInfo bomb, IslandPosition island)
    {
        var isFree = bomb.RevivalCostInGems == 0;
        // With an empty bag the level is what is at stake, and title and text speak of that
        // instead.
        var hasSpoils = island.Bag.Count > 0;
        title.SetLocaleText(hasSpoils ? "SAVE_YOUR_BAG" : "SAVE_YOUR_LEVEL");
        if (isFree)
            text.SetLocaleText("ISLAND_FIRST_BOMB");
        else
            text.SetLocaleText(hasSpoils ? "ISLAND_BOMB_TEXT" : "ISLAND_BOMB_LEVEL_TEXT", ("XYZ", island.LevelToGoTo));
        revive.Art = isFree ? null : new Sprite("gem") { Size = new Vector2(34) };
        // "10" is the key under which the cost is handed over, not an amount.
        revive.Text = isFree ? "SAVE_IT" : LocaleManager.I.GetLocaleString("FI_REVIVAL_POPUP_HEADING_TEXT_3", ("10", bomb.RevivalCostInGems));
        // A player who meets his first bomb is to learn how it is put out.
        (loseItAll.Active, hand.Active) = (!isFree, isFree);
        // The row is filled anew for each bomb, or the last bag would still lie in it. It shows
        // the bag and at most MostShown rewards, and is hidden if the bag is empty.
        rewards.Children.Clear();
        rewards.Children.Add(new Sprite("events/bag") { Size = new Vector2(76) });
        foreach (var reward in island.Bag.Take(MostShown))
            rewards.Children.Add(IslandSpoils.Make(reward, 34));
        (rewards.Active, way.Active) = (hasSpoils, !hasSpoils && island.LevelToGoTo < island.Level);
        // The way back is seen if the bag is empty and the player would really fall: from level 7
        // with a checkpoint at 5 he would, from level 5 he would not.
        way.Init(island.Level);
        // A bomb without a time limit has neither clock nor fuse, and Update then counts nothing
        // down.
        time.Active = fuse.Active = secondsLeft > 0;
        // One round of the pointing hand takes 1.4 seconds: .2 to shrink, .3 to grow and .9 of
        // rest.
        if (hand.Active)
            new Sequence().Append(hand.ScaleTo(.86f, .2f)).Append(hand.ScaleTo(1, .3f)).Wait(.9f).Loop().For(hand);
    }
}
