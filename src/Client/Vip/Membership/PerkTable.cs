/*
 * Shows perks as rows with a picture, two lines of text and two cells: what one has without the
 * club, and what members have. Clear writes the heads and has to run before rows are added.
 * AddFriends and AddGames only prepare figures for Add, which turns each into a label or a tick.
 * Heads and rows use the same cell widths, 76 and 96, and so stay aligned.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>What members have, in a violet column beside what all others have.</summary>
internal sealed class PerkTable : Node
{
    /// <summary>
    /// The 50 at the top keep the rows clear of the heads, which lie outside the layout at 14.
    /// </summary>
    private readonly Column perks = new() { Align = Align.Stretch, Padding = (12, 50, 10, 10) };

    protected override void Build()
    {
        Surface = new PanelSurface();
        // The violet strip is 96 wide and 10 from the end, like the members' cells and the padding
        // of the rows. Change these together, or the figures slip off the strip.
        Children.Add([new Node { Top = 8, Bottom = 8, End = 10, Width = 96, Surface = new PanelSurface(14) { Rarity = Rarity.Epic } }, perks]);
    }

    /// <summary>Leaves nothing but the heads of both columns.</summary>
    public void Clear()
    {
        // The heads are children like the rows, so they go too and are made again. That also picks
        // the first head anew: a member reads what he would have without the club, all others what
        // they have now.
        perks.Children.Clear();
        perks.Children.Add(new Row
        {
            Top = 14,
            End = 10,
            IgnoreLayout = true,
            Children = { Cell(new Locale(VipManager.I is { IsVipActive: true } ? "VIP_WITHOUT" : "VIP_NOW") { Style = Styles.Small }, 76), Cell(new Locale("VIP") { Style = Styles.Small with { Color = Palette.Brass300, Weight = 800 } }, 96) },
        });
    }

    public void AddFriends(int now, int ofMembers) => Add(new Sprite("checkers"), "VIP_FRIENDS", "VIP_FRIENDS_INFO", $"{now}", $"{ofMembers}");

    /// <summary>
    /// Members have no number here because VipManager.CanPlayVipGame lets them play whatever the
    /// guest count is.
    /// </summary>
    public void AddGames(int now) => Add(new Sprite("vip/icon/tables"), "VIP_GAMES", "VIP_GAMES_INFO", $"{now}", "∞");

    /// <summary>Without figures it is something that only members have. Null stands for a tick.</summary>
    public void Add(Node picture, string name, string note, string? now = "–", string? member = null)
    {
        // Overrides any size the caller gave, so that the picture fits its holder of 64 by 60.
        picture.Size = new Vector2(54);
        perks.Children.Add(new Row
        {
            Height = 73,
            Gap = 14,
            Children =
            {
                new Node { Size = new Vector2(64, 60), Children = { picture } },
                new Column { Grow = 1, Align = Align.Start, Children = { new Locale(name) { Style = Styles.Label, MaxLines = 1, Shrinks = true }, new Locale(note) { Style = Styles.Small, MaxLines = 1, Shrinks = true } } },
                new Row
                {
                    Children =
                    {
                        Cell(Figure(now, Styles.Label with { Color = Palette.Mist300 }), 76),
                        Cell(Figure(member, Styles.Heading with { Color = Palette.Brass300 }), 96),
                    },
                },
            },
        });
    }

    /// <summary>
    /// The tick takes the colour of the text it replaces. With Add's defaults a row shows a dash
    /// and a tick; with null for both, two ticks.
    /// </summary>
    private static Node Figure(string? text, TextStyle style) => text == null ? new Sprite(Icons.Check) { Size = new Vector2(28), Tint = style.Color } : new Label(text) { Style = style };

    private static Row Cell(Node content, float width) => new() { Width = width, Justify = Align.Center, Children = { content } };
}
