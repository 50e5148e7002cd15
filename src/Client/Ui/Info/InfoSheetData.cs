namespace Ruzizezare.Client.Ui;

/// <summary>
/// How something works, for the sheet that every "i" opens.
/// <code>
/// ModalManager.I.OpenInfoSheet(new("LEAGUE", new Sprite("flag/3") { Size = new Vector2(176, 200) },
/// [
///     new(title, text, new InfoTray { Children = { new Sprite("xp") { Size = new Vector2(64) } } }),
///     …
/// ]));
/// </code>
/// </summary>
/// <param name="title">The key of the feature's name.</param>
/// <param name="thing">The feature's own thing, up to 200 high. It rises over the sheet's edge.</param>
/// <param name="steps">Three or four.</param>
public sealed class InfoSheetData(string title, Node thing, IReadOnlyList<InfoStep> steps) : ModalData
{
    public readonly string title = title;
    public readonly Node thing = thing;
    public readonly IReadOnlyList<InfoStep> steps = steps;

    /// <summary>Under three steps there is room for a strip of this height or less: 146.</summary>
    public Node? Strip { get; init; }

    /// <summary>The player has closed it, in whatever way.</summary>
    public Action? Closed { get; init; }
}

/// <param name="Title">The key of a text, or the text itself where it holds figures.</param>
/// <param name="Text">Likewise.</param>
/// <param name="Picture">176 x 116, as a rule an <see cref="InfoTray"/> with things on it.</param>
public sealed record InfoStep(string Title, string Text, Node Picture);

public static class InfoOpeners
{
    public static void OpenInfoSheet(this ModalManager modals, InfoSheetData data) => modals.OpenModal(nameof(InfoSheet), data);
}
