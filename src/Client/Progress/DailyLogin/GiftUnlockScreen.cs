/*
 * Shows a gift box that opens, lets its rewards fly, and then calls the Opened action of its data.
 * Initialize puts the nodes back into the shut state and fills them from the GiftModalData,
 * without which the screen cannot open. ShowDone then plays the opening, whose last step is Fly,
 * and the End inside it closes the screen and hands control back. Nothing is paid here; the screen
 * only displays.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <param name="rewards">The player has them already.</param>
/// <param name="index">The gift's place on the cabinet.</param>
internal sealed class GiftModalData(IReadOnlyList<GameRewardsInfo> rewards, int index, int day) : ModalData
{
    public readonly IReadOnlyList<GameRewardsInfo> rewards = rewards;
    public readonly int index = index, day = day;

    /// <summary>
    /// Runs after the screen has closed. DailyLoginRewardModal goes on from here to the new
    /// pictures.
    /// </summary>
    public required Action Opened { get; init; }
}

/// <summary>The gift of a gift day: its lid rises, the amounts show, and gold and gems fly into the purse.</summary>
public sealed class GiftUnlockScreen : BaseModal
{
    private const float OpenSeconds = .5f, ReadSeconds = 1.4f, LidTurn = 13, TreasureRise = 120;

    /// <summary>
    /// The lid's rise is given for a box 140 wide and scaled to 354: (12, 66) * 354 / 140 is about
    /// (30, 167). Another width in giftSize therefore carries the lid along.
    /// </summary>
    private static readonly Vector2 giftSize = new(354, 354 * 150 / 140f), lidRise = new Vector2(12, 66) * giftSize.X / 140;

    private readonly Locale title = new() { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center, Left = 24, Right = 24, MaxLines = 1, Shrinks = true };
    private readonly Sprite light = new("progress/gift/light") { Size = giftSize }, lid = new() { Size = giftSize, Pivot = new Vector2(.5f, 1 - 50 / 150f) }, box = new() { Size = giftSize };
    /// <summary>What leaps out of the box, by the middle of each thing.</summary>
    private static readonly (string Name, float X, float Y, float Size)[] floating =
        [("coin", 85, 74, 60), ("coin", 267, 86, 60), ("coin", 157, 92, 50), ("coin", 209, 40, 42), ("gem", 217, 104, 50), ("gem", 133, 28, 38)];

    private readonly Node treasure = new() { Inset = 0 };
    private readonly Row amounts = new() { Height = 112, Gap = 40, Left = 72, Right = 72, Justify = Align.Center, Surface = new PanelSurface(24) };
    private Sequence? opening;

    /// <summary>
    /// Light, lid, treasure and box are listed from back to front, so the treasure comes up from
    /// behind the front of the box.
    /// </summary>
    protected override void Build() => Children.Add(container = new Node
    {
        Inset = 0,
        Children =
        {
            new Sprite("burst/lit") { Size = new Vector2(900), Left = -130 }.At(20, .4f),
            title.At(72, .3f),
            new Node { Size = giftSize, Children = { light, lid, treasure, box } }.At(412, .4f),
            amounts.At(834, .6f),
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        stubborn = true;
        var gift = (GiftModalData)data!;
        title.SetLocaleText("DAY_GIFT", ("NMBR", gift.day));
        // The cabinet's own choice of colour, so the gift looks here as it did there.
        var colour = GiftCabinet.ColourOf(gift.index);
        (lid.PictureName, box.PictureName) = ($"progress/gift/{colour}-lid", $"progress/gift/{colour}-box");
        (lid.Shift, lid.Rotation, light.Alpha, amounts.Alpha) = (Vector2.Zero, 0, 0, 0);
        (treasure.Alpha, treasure.Shift) = (0, new Vector2(0, -TreasureRise));
        // Emptied first, or a second gift on the same screen would be added to the first one's
        // amounts.
        amounts.Children.Clear();
        // Avatars are left out. If the gift holds nothing else, the row stays empty and is made
        // inactive below.
        amounts.Children.Add(gift.rewards.Where(static reward => reward.type != GameRewardType.Avatar).Select(static reward => new RewardAmount(reward, Styles.Title)));
        treasure.Children.Clear();
        // A thing floats only if some reward matches its name: a gift of gems alone keeps the two
        // gems and drops the four coins.
        foreach (var (name, x, y, size) in floating.Where(thing => gift.rewards.Any(reward => thing.Name == (reward.type == GameRewardType.Gem ? "gem" : "coin"))))
            treasure.Children.Add(new Sprite(name) { Size = new Vector2(size), Left = x - size / 2, Top = y - size / 2 });
        amounts.Active = amounts.Children.Count > 0;
    }

    public override void ShowDone()
    {
        base.ShowDone();
        AudioManager.I.PlayEffect(AudioClipNames.giftBoxEntryAndOpen);
        // Lid, light and treasure move together for .5 seconds, the amounts take .5 more, and 1.4
        // are left to read them, so Fly comes 2.4 seconds after the start.
        opening = new Sequence()
            .Append(lid.ShiftTo(lidRise, OpenSeconds).With(Eases.OutBack)).Join(Tween.Value(0, -LidTurn, OpenSeconds, turn => lid.Rotation = turn)).Join(light.FadeTo(1, OpenSeconds))
            .Join(treasure.FadeTo(1, OpenSeconds)).Join(treasure.ShiftTo(Vector2.Zero, OpenSeconds).With(Eases.OutBack))
            .Call(static () => AudioManager.I.PlayEffect(AudioClipNames.giftBoxRewards))
            .Append(amounts.FadeTo(1, OpenSeconds))
            .Wait(ReadSeconds)
            .Call(Fly);
        opening.For(this);
    }

    /// <summary>A gift without gold and gems has nothing to fly, and is over at once.</summary>
    private void Fly()
    {
        var gift = (GiftModalData)ModalData!;
        // End is given for failure as well as success, so whoever waits for Opened goes on even if
        // the flight cannot be shown.
        ModalManager.I.OpenHudAnimModal([.. gift.rewards.Select(reward => RewardLooks.GetFlight(reward, box.WorldPosition))], End, failureCallback: End);

        void End()
        {
            // Closes first, so that whatever Opened brings up does not meet this screen still
            // open.
            CloseModal();
            gift.Opened();
        }
    }
}
