/*
 * Builds one piece of a picture from the plan's cell, with a bot's face and the stake on it. A
 * piece without a stake is dimmed and does not react to a press. The shadow is a separate sprite
 * that the owner places in its own layer, so PlayTileBreak has to fade both.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Modes.ZidaVuva;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Modes.Puzzles;

/// <summary>A lacquered piece over the picture, with the face of the bot that plays for it, and its stake.</summary>
internal sealed class PuzzlesTile : Pressable
{
    /// <summary>
    /// The piece's image reaches 84 beyond its cell on each side, so it is drawn 168 wider and
    /// higher than the cell.
    /// </summary>
    private const float Around = 84, FaceSize = 80, PressedScale = .97f;
    private const float WaitSeconds = 1.1f, LiftSeconds = .5f, Rise = 12, Tilt = 6;

    private static readonly TextStyle stakeStyle = new() { Size = 19, LineHeight = 24, Weight = 800, Color = Palette.Ivory100 };

    private readonly bool isPlayable;

    /// <param name="stake">Null if the table has none for it. Then it cannot be played for.</param>
    public PuzzlesTile(JigsawPlan plan, int number, PuzzlesBotInfo? bot, BetOption? stake)
    {
        isPlayable = stake != null;
        Name = number.ToString(CultureInfo.InvariantCulture);
        Size = plan.Cell;
        (Left, Top) = (plan.PlaceOf(number).X, plan.PlaceOf(number).Y);
        CatchesPointer = true;
        // Images are sorted by the size of the plan and count from 1: piece 0 of six is
        // modes/pieces/6/1.
        var picture = string.Create(CultureInfo.InvariantCulture, $"modes/pieces/{plan.Count}/{number + 1}");
        var whole = Size + 2 * new Vector2(Around);
        // Placed in the picture's coordinates, because it is no child of this node. The piece's
        // own image below needs only -Around.
        Shadow = new Sprite(picture + "-shadow") { Left = Left - Around, Top = Top - Around, Size = whole };
        // GetDrop moves face and stake to the middle of the visible shape: in a plan of four,
        // piece 0 moves them up by 13 and piece 3 down by 12. Without a bot the face of index 0 is
        // shown.
        Children.Add(
        [
            new Sprite(picture) { Left = -Around, Top = -Around, Size = whole, Dim = stake == null },
            new Column
            {
                Left = 0,
                Right = 0,
                Top = plan.GetDrop(number),
                Height = Size.Y,
                Gap = 8,
                Justify = Align.Center,
                Children =
                {
                    new Avatar { Size = new Vector2(FaceSize), Face = ZidaVuvaManager.Table.GetFace(bot?.BotIndex ?? 0)?.AvatarID },
                    MakeStake(stake),
                },
            },
        ]);
    }

    public Sprite Shadow { get; }

    public override bool InvitesClick => isPlayable && base.InvitesClick;

    /// <summary>The game for it is won: it comes off the picture.</summary>
    public Wait PlayTileBreak()
    {
        // The movements are joined, so they run together after the wait, and the node is destroyed
        // once they end. The returned wait covers the same 1.1 + .5 = 1.6 s, so a caller goes on
        // when the piece is gone.
        new Sequence().Wait(WaitSeconds)
            .Call(static () => AudioManager.I.PlayEffect(AudioClipNames.puzzlesTileBreakSfx))
            .Append(this.ShiftTo(new Vector2(0, Rise), LiftSeconds).With(Eases.Out))
            .Join(this.TurnTo(Tilt, LiftSeconds))
            .Join(this.FadeTo(0, LiftSeconds))
            .Join(Shadow.FadeTo(0, LiftSeconds))
            .Call(Destroy).For(this);
        return Wait.Seconds(WaitSeconds + LiftSeconds);
    }

    protected override void Refresh() => Scale = new Vector2(IsPressed && isPlayable ? PressedScale : 1);

    /// <summary>
    /// Three cases: no stake gives a dash, a stake of 0 the word FREE, and more than 0 a coin with
    /// the amount. The coin's side has less padding, 7 instead of 13.
    /// </summary>
    private static Row MakeStake(BetOption? stake) => new()
    {
        Height = 32,
        Gap = 6,
        Padding = stake is { betAmount: > 0 } ? (7, 0, 13, 0) : (13, 0),
        Surface = new ChipSurface(),
        Children =
        {
            stake == null ? [new Label("–") { Style = stakeStyle }]
                : stake.betAmount == 0 ? [new Locale("FREE") { Style = stakeStyle with { Color = Palette.Jade200 } }]
                : new Node[] { new Sprite("coin") { Size = new Vector2(22) }, new Label(NumberFormatter.ToSimpleK(stake.betAmount)) { Style = stakeStyle } },
        },
    };
}
