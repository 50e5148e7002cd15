/*
 * Draws one drawer of the reward box and animates its tick. Initialize stores the reward and draws
 * the first state; Show replaces all children for a new state, using the stored reward.
 * ShowTickMark builds on Show: it empties the drawer and lets the tick grow, or shrinks the tick
 * and shuts the drawer again. RewardBoxModal decides which state each drawer has.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// With four rewards and stage 2, drawers 0 and 1 are Empty, 2 is Ajar, 3 is Shut, and 4 and 5 are
/// Spare.
/// </summary>
internal enum Drawer { Shut, Ajar, Empty, Spare }

/// <summary>One drawer of the reward box: shut with its label, ajar and lit when it is the next, or empty with a tick. One that the box has no reward for stays shut.</summary>
internal sealed class AdRewardItem : Node
{
    private const string Art = "vip/box/";

    private static readonly Vector2 size = new(176, 196);
    private static readonly TextStyle onPaper = Styles.Number with { Color = new SKColor(0xFF2A1810) };
    private static readonly TextStyle onWood = Styles.Number with { Size = 25, LineHeight = 30, Color = Palette.Brass200, HardShadow = new(Palette.Walnut800.Faded(.7f), 2) };

    private GameReward reward = new();
    /// <summary>
    /// Set only when Show draws an Empty drawer, so ShowTickMark with show false must follow that
    /// state: otherwise it is null, or a sprite already removed.
    /// </summary>
    private Node? tick;

    protected override void Build() => Size = size;

    public void Initialize(GameReward reward, Drawer drawer)
    {
        this.reward = reward;
        Show(drawer);
    }

    public void Show(Drawer drawer)
    {
        Children.Clear();
        var amount = NumberFormatter.ToSimpleK(reward.currencyCount);
        // The order of the children matters: an open drawer's contents or tick stand between its
        // back and its front, so that the front covers their lower part.
        Children.Add(drawer switch
        {
            Drawer.Shut =>
            [
                Whole("shut"),
                new Sprite(AdPrizes.GetPicture(reward)) { Left = 48, Top = 32, Size = new Vector2(80, 58) },
                new Label(amount) { Left = 33, Right = 33, Top = 90, Style = onPaper, Align = Align.Center, Shrinks = true },
            ],
            Drawer.Ajar =>
            [
                Whole("lit"),
                reward.currencyType == GameCurrencyType.Gold ? Whole("coins") : new Sprite(AdPrizes.GetPicture(reward)) { Left = 48, Top = 40, Size = new Vector2(80) },
                Whole("front"),
                new Label(amount) { Left = 10, Right = 10, Top = 156, Style = onWood, Align = Align.Center, Shrinks = true },
            ],
            Drawer.Spare => [Whole("shut")],
            _ => (Node[])[Whole("dark"), tick = new Sprite(Art + "tick") { Left = 65, Top = 54, Size = new Vector2(46, 50) }, Whole("front-empty")],
        });
    }

    /// <summary>The drawer is emptied before the player's eyes, or filled anew.</summary>
    public void ShowTickMark(bool show, float seconds, Action? onDone = null)
    {
        if (show)
        {
            Show(Drawer.Empty);
            // Starts from nothing, as Show has just made the tick at full size.
            tick!.Scale = Vector2.Zero;
            // The wait comes after the growth, so with .2 seconds onDone runs after about .4, and
            // the tick can be seen before the modal goes on.
            new Sequence().Append(tick.ScaleTo(1, seconds).With(Eases.OutBack)).Wait(seconds).For(this).OnDone(onDone ?? (static () => { }));
        }
        else
            new Sequence().Append(tick!.ScaleTo(0, seconds).With(Eases.OutBack)).For(this).OnDone(() =>
            {
                // The first drawer ends up Shut here as well; the modal sets it Ajar when the
                // whole refill is over.
                Show(Drawer.Shut);
                onDone?.Invoke();
            });
    }

    private static Sprite Whole(string part) => new(Art + part) { Left = 0, Top = 0, Size = size };
}
