/*
 * Stacks an optional heading over one balanced message, both given as locale keys, on a plate
 * whose width and text size follow IsLarge.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>What the lesson says, on an ivory plate; a word of praise may head it.</summary>
internal sealed class TextPromptPopup : Column
{
    private readonly Locale title = new() { Style = Styles.Heading with { Size = 32, LineHeight = 38, Color = Palette.Brass700 }, Align = Align.Center, Active = false };
    /// <summary>
    /// Gets its style from the IsLarge setter alone, so that has to be set even where the answer is
    /// false.
    /// </summary>
    private readonly Locale promptMessage = new() { Align = Align.Center, Balances = true };

    /// <summary>Between the points of a large board.</summary>
    public bool IsLarge
    {
        set
        {
            MaxWidth = value ? 400 : 560;
            promptMessage.Style = Styles.Tip with { Size = value ? 22 : 21, LineHeight = value ? 30 : 28, Weight = 700 };
        }
    }

    protected override void Build()
    {
        Gap = 2;
        Padding = (26, 14);
        Surface = new TipSurface();
        Children.Add(title);
        Children.Add(promptMessage);
    }

    public void UpdatePrompt(string text) => promptMessage.SetLocaleText(text);

    public void UpdateTitle(string text)
    {
        title.SetLocaleText(text);
        // An empty key hides the heading, and it starts hidden, so a plate that is never given a
        // title shows its message alone.
        title.Active = text != "";
    }
}
