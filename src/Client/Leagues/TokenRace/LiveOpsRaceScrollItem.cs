/*
 * Shows one racer as a row of the leaderboard: rank, picture, name with country, and score beside
 * the theme's token. The constructor fixes the order of the children, and Initialize fills them.
 * Rows are reused for other racers, so Initialize sets each varying value anew, also where there
 * is nothing to show.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>A racer, his place and what he has collected.</summary>
internal sealed class LiveOpsRaceScrollItem : Row
{
    private static readonly TextStyle figure = Styles.Number with { Size = 25, LineHeight = 30 };

    private readonly Label playerRank = new() { Style = figure, Width = 26, Align = Align.Center };
    private readonly Avatar picture = new() { Size = new Vector2(58) };
    private readonly Label playerName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly Sprite countryFlag = new() { Size = new Vector2(27, 18) };
    private readonly Label playerCountry = new() { Style = Styles.Small, MaxLines = 1, Ellipsis = true };
    private readonly Sprite token = new() { Size = new Vector2(34, 36) };
    private readonly Label playerScore = new() { Style = figure, MinWidth = 34, Align = Align.End };

    protected override void Build()
    {
        Height = 74;
        Gap = 14;
        Padding = (16, 0, 18, 0);
    }

    /// <summary>
    /// Only the middle column grows, so it takes the spare width and the scores line up at the end
    /// of the rows.
    /// </summary>
    public LiveOpsRaceScrollItem() => Children.Add(
    [
        playerRank,
        picture,
        new Column { Grow = 1, Align = Align.Start, Children = { playerName, new Row { Gap = 8, Children = { countryFlag, playerCountry } } } },
        token,
        playerScore,
    ]);

    public void Initialize(LiveOpsRaceUserInfo racer, int rank, string medal)
    {
        playerRank.Text = $"{rank}";
        playerRank.Color = rank == 1 ? Palette.Brass300 : Palette.Mist200;
        picture.Show(racer.GetPlayerMiniInfo());
        picture.Level = 0;
        // The player's rim is brass at any rank. Third place gives a rival bronze, but the player
        // brass.
        picture.Rim = racer.isUser ? AvatarRim.Brass : rank switch { 1 or 2 => AvatarRim.Silver, 3 or 4 => AvatarRim.Bronze, _ => AvatarRim.Plain };
        playerName.Text = racer.isUser ? LocaleManager.I.GetLocaleString("YOU") : racer.name ?? "";
        // Set first because the next lines read it. A null or empty country code hides the flag
        // and clears the text, or the row would keep the country of the racer it showed before.
        countryFlag.Active = !string.IsNullOrEmpty(racer.countryCode);
        countryFlag.PictureName = countryFlag.Active ? $"{Flag.Folder}flag_{racer.countryCode}" : null;
        playerCountry.Text = countryFlag.Active ? CountryNames.Find(racer.countryCode) : "";
        token.PictureName = medal;
        playerScore.Text = $"{racer.raceScore}";
        // Null takes the lit panel away when the row passes from the player to a rival.
        Surface = racer.isUser ? new PanelSurface(18) { Lit = true } : null;
    }
}
