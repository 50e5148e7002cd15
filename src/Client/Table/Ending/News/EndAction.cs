using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The button on a card at a game's end. It hands itself over when it is clicked: <see cref="Button.Waits"/> until the server has answered,
/// then <see cref="Settle"/>, and the card stays with a tick.
/// </summary>
public sealed class EndAction : Button
{
    private const float PictureSize = 24;

    public EndAction(string text, Action<EndAction> act) : base(text)
    {
        Kind = ButtonKind.Second;
        Format = ButtonSize.Small;
        Clicked += () => act(this);
    }

    /// <summary>What it costs or brings, behind the text.</summary>
    public EndAction With(string picture, long amount)
    {
        Tail = new Row
        {
            Gap = 5,
            Children = { new Sprite(picture) { Size = new Vector2(PictureSize) }, new Label(NumberFormatter.ToSimpleK(amount)) { Style = Styles.Button(Kind, Format, off: false) } },
        };
        return this;
    }

    /// <summary>It is done, and nothing is left to press.</summary>
    public void Settle()
    {
        Waits = Interactable = false;
        Kind = ButtonKind.Quiet;
        Text = "";
        Tail = null;
        Art = new Sprite(Icons.CheckBold) { Size = new Vector2(PictureSize + 4), Tint = Palette.Jade300 };
    }
}
