/*
 * Holds what the rows of the club's lists share: the way they come in, the line between them, a
 * room's stake and terms, and a player's name with a flag. RoomList calls Enter through the
 * interface, with a delay that grows from row to row, so it needs no knowledge of a row's data
 * type. ShowRoom takes its wording from RoomWords, which the arena cards use as well.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>Comes in from the side, after those above it.</summary>
internal interface IEnteringRow
{
    void Enter(float after);
}

/// <summary>A row of one of the club's lists.</summary>
internal abstract class ClubRow<TData> : AbstractBaseScrollItem<TData>, IEnteringRow where TData : BaseScrollData
{
    private const float EntrySeconds = .2f, EntryWay = 24;

    public void Enter(float after)
    {
        // Hidden and shifted before the wait, or the row would stand in its place until its turn.
        // The third row, given .1 s by RoomList, is fully in at .3 s.
        Alpha = 0;
        Shift = new Vector2(IsMirrored ? -EntryWay : EntryWay, 0);
        new Sequence().Wait(after).Append(this.FadeTo(1, EntrySeconds)).Join(this.ShiftTo(Vector2.Zero, EntrySeconds)).For(this);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        // The line lies across the upper edge, half of it above the row, so the first row goes
        // without.
        if (Index > 0)
            canvas.Box(SKRect.Create(0, -.75f, Width, 1.5f), 0, Tones.Line.Faded(.12f));
    }
}

/// <summary>What the rows of both lists of rooms have in common.</summary>
internal abstract class RoomRow<TData> : ClubRow<TData> where TData : BaseScrollData
{
    protected readonly Locale roomType = new() { Style = Styles.Small, MaxLines = 1, Shrinks = true };
    protected readonly Row stake;
    private readonly Label betAmountText = new() { Style = Styles.Number };

    protected RoomRow() => stake = new Row { Gap = 6, Children = { new Sprite("coin") { Size = new Vector2(24) }, betAmountText } };

    protected void ShowRoom(RoomInfo room, bool canPay)
    {
        roomType.Text = RoomWords.Describe(room);
        betAmountText.Text = NumberFormatter.ToSimpleK(room.roomCost);
        betAmountText.Color = canPay ? Palette.Brass300 : Palette.Mist300;
    }
}

/// <summary>A name with the flag of its country.</summary>
internal sealed class PlayerName : Row
{
    private readonly Label name = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly Sprite flag = new() { Size = new Vector2(27, 18) };

    public PlayerName()
    {
        Gap = 9;
        Children.Add([name, flag]);
    }

    public float MostWidth { init => name.MaxWidth = value; }

    public void Show(PlayerMiniInfo? player)
    {
        name.Text = player?.name ?? "";
        // Set before the next line reads it: an active flag proves that both the player and the
        // country code are there. A null player leaves an empty name and no flag.
        flag.Active = !string.IsNullOrEmpty(player?.countryCode);
        flag.PictureName = flag.Active ? Flag.NameOf(player!.countryCode!) : null;
    }
}

/// <summary>A room's terms in words.</summary>
internal static class RoomWords
{
    public static string Describe(RoomInfo room) => $"{LocaleManager.I.GetLocaleString(room.roomType == RoomType.Hypergammon ? "HYPERGAMMON" : "CLASSIC")} · {GetDoubling(room.maxDoubling)}";

    /// <summary>
    /// Both 0 and 1 mean that the stake can't be doubled; from 2 on the number itself is put into
    /// the text.
    /// </summary>
    public static string GetDoubling(int highest) => highest < 2
        ? LocaleManager.I.GetLocaleString("VIP_NO_DOUBLING")
        : LocaleManager.I.GetLocaleString("VIP_X_DOUBLING", ("NMBR", highest));
}
