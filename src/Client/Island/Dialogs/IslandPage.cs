/*
 * Lays out the full-page scene that the event announcement and the treasure dialog share: a chest
 * before a jar with the island, a heading and a text. Show sets the words and puts the chest back
 * to closed, and OpenChest then swaps the picture and lets it spring. A caller that wants the
 * chest open therefore calls Show first.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Island;

/// <summary>The island on a page of its own, with the great chest before it: where it is announced, and where it is done.</summary>
internal sealed class IslandPage : Node
{
    private readonly Sprite chest = new("chest/violet") { Size = new Vector2(242, 212), Left = 199, Top = 262, Pivot = new Vector2(.5f, 0) };
    private readonly Locale title = new() { Style = Styles.Display with { Size = 58, LineHeight = 70 }, Align = Align.Center, Left = 24, Right = 24, MaxLines = 1, Shrinks = true };
    private readonly Locale text = new() { Style = Styles.Body, Align = Align.Center, Balances = true, Left = 40, Right = 40 };
    private readonly Node light = new Sprite("burst/lit") { Size = new Vector2(900), Left = -130, Top = -150, Alpha = .5f };
    private readonly Node confetti = new ConfettiFall { Left = 0, Right = 0, Top = 0, Height = 640 };
    /// <summary>
    /// The pivot lies 660 down the 700 high art, so the scale of .66 draws the jar in towards a
    /// point near its foot, which stays at 664.
    /// </summary>
    private readonly Node jar = new()
    {
        Left = 0,
        Top = 4,
        Size = new Vector2(640, 700),
        Pivot = new Vector2(.5f, 1 - 40 / 700f),
        Scale = new Vector2(.66f),
        Children =
        {
            new Sprite("events/island/ground") { Left = -60, Top = 0, Size = new Vector2(760) },
            new Sprite("events/island/glass") { Size = new Vector2(640, 700), Left = 0, Top = 0 },
        },
    };

    public IslandPage()
    {
        Inset = 0;
        Children.Add([new Node { Left = 0, Width = 640, Height = 640, KeepsDirection = true, Children = { light, confetti, jar, chest } }.At(0, .3f), title.At(522, .45f), text.At(600, .45f)]);
    }

    /// <summary>
    /// Light and confetti belong to a win. The values fill the placeholders of the text, not of the
    /// heading.
    /// </summary>
    public void Show(string heading, string words, bool isWon, params ReadOnlySpan<(string, IConvertible)> values)
    {
        title.SetLocaleText(heading);
        text.SetLocaleText(words, values.ToArray());
        (light.Active, confetti.Active, chest.Active) = (isWon, isWon, true);
        // An earlier OpenChest leaves the open picture behind, so it is put back here.
        chest.PictureName = "chest/violet";
    }

    /// <summary>The lid springs open.</summary>
    public void OpenChest()
    {
        chest.PictureName = "chest/violet/open";
        // Starts wide and flat, 1.1 by .88, and overshoots on its way to 1. The chest's pivot
        // keeps its top edge in place meanwhile.
        chest.Scale = new Vector2(1.1f, .88f);
        chest.ScaleTo(1, .4f).With(Eases.OutBack);
    }

    private sealed class ConfettiFall : Node
    {
        protected override Caching Caching => Caching.Picture;

        protected override float Bleed => 20;

        protected override void Draw(SkiaSharp.SKCanvas canvas) => Confetti.Draw(canvas, Width, 430, 46, 14);
    }
}
