/*
 * Holds the checkers that one player has borne off, each at its place in the tray, and shows how
 * many there are. The base class keeps the tokens; each override that can change them calls it
 * first and then ShowCount, which reads the new number. Marker and glow are switched
 * independently: the marker follows the highlight calls, the glow is set from outside through
 * Glows.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Table;

/// <summary>The tray that holds what one player has borne off, with their number.</summary>
public sealed class BearingSlotHandler : TokenHolder
{
    private static readonly TextStyle CountStyle = new() { Size = 15, LineHeight = 18, Weight = 800, Color = Palette.Brass200 };

    private readonly bool upper;

    /// <summary>Stands where the last checker will.</summary>
    private readonly Label tokenCounts = new() { Style = CountStyle, Align = Align.Center, Left = 0, Right = 0, Active = false };
    private readonly TrayMarker marker = new() { Inset = 0, Active = false };

    private readonly TrayGlow glow = new() { Inset = 0, Active = false };

    public BearingSlotHandler(bool upper) : base(upper ? BoardSkin.UpperTray : BoardSkin.LowerTray)
    {
        this.upper = upper;
        Name = upper ? "Upper tray" : "Lower tray";
        Children.Add(glow);
        Children.Add(marker);
        Children.Add(tokenCounts);
        // The label is tied to the bottom edge in the upper tray and to the top edge in the lower
        // one.
        if (upper)
            tokenCounts.Bottom = 0;
        else
            tokenCounts.Top = 0;
    }

    /// <summary>Shows a player where his checkers go, or what they earn there.</summary>
    public bool Glows { get => glow.Active; set => glow.Active = value; }

    /// <summary>
    /// Must be set before tokens are added, because Accepts compares with it.
    /// </summary>
    public int PlayerIndex { get; internal set; }

    public override bool IsUpright => true;

    protected override int MaxTokenCounts => BoardPlan.CheckersOfASide;

    public override void Initialize()
    {
        base.Initialize();
        ShowCount();
    }

    public override void ShowHighlight(List<int> steps)
    {
        // The marker shows for whatever steps are given, even an empty list.
        base.ShowHighlight(steps);
        marker.Active = true;
    }

    public override void HideHighlight()
    {
        base.HideHighlight();
        marker.Active = false;
    }

    public override bool AddToken(TokenHandler token, bool initialising)
    {
        // The result is the base's. The count is refreshed either way, which changes nothing if no
        // token was taken.
        var added = base.AddToken(token, initialising);
        ShowCount();
        return added;
    }

    public override void RemoveToken(TokenHandler token)
    {
        base.RemoveToken(token);
        ShowCount();
    }

    protected override Vector2 SpotOf(int index, int count)
    {
        // The place depends on the index alone, so a checker keeps its spot while others join
        // after it.
        var place = BoardPlan.CheckerInTray(upper, index);
        return new Vector2(place.MidX, place.MidY);
    }

    protected override bool Accepts(TokenHandler token) => token.PlayerIndex == PlayerIndex;

    private void ShowCount()
    {
        // An empty tray shows no number at all, rather than 0; the first checker brings up "1".
        tokenCounts.Active = tokens.Count > 0;
        tokenCounts.Text = $"{tokens.Count}";
    }
}
