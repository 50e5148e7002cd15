/*
 * Lays out a panel with the player on the left, his rival on the right and a tug bar beneath, and
 * fills it from the race manager. Build arranges the nodes, the public Show writes faces, name and
 * scores, and its private overload prepares one avatar. Nothing here listens for news, so the
 * owner has to call Show again when the scores have changed.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The two players and what each has collected.</summary>
internal sealed class VuriRivalLeaderBoard : Node
{
    private static readonly TextStyle score = Styles.Number with { Size = 48, LineHeight = 54 };

    private readonly Avatar selfProfile = new() { Size = new Vector2(84) }, oponentProfile = new() { Size = new Vector2(84) };
    private readonly Label selfScore = new() { Style = score }, oponentScore = new() { Style = score with { Color = Palette.Mist200 } };
    /// <summary>
    /// One line with a limit of 150 and an ellipsis, so that a long name cannot push into the
    /// player's half.
    /// </summary>
    private readonly Label opponentName = new() { Style = Styles.Label with { Color = Palette.Mist200 }, MaxLines = 1, Ellipsis = true, MaxWidth = 150 };
    private readonly TugBar progressBar = new(38) { Left = 26, Right = 26, Top = 148 };

    protected override void Build()
    {
        (Left, Right, Height) = (32, 32, 228);
        KeepsDirection = true;
        Surface = new PanelSurface();
        Children.Add(
        [
            new Row
            {
                Left = 22, Top = 20, Gap = 14,
                Children = { selfProfile, new Column { Align = Align.Start, Children = { new Locale("YOU") { Style = Styles.Label, MaxLines = 1 }, selfScore } } },
            },
            new Row { Right = 22, Top = 20, Gap = 14, Children = { new Column { Align = Align.End, Children = { opponentName, oponentScore } }, oponentProfile } },
            progressBar,
        ]);
    }

    public void Show(ZeduRovodiManager race)
    {
        // One side settles the other: the rival gets the rim the player does not have. Without a
        // rival the profile is an empty one, so this can also run before a race, and the name then
        // falls back to an empty text.
        var (isDog, rival) = (race.Data.CharacterType == CharacterType.Dog, race.GetOpponentProfile());
        Show(selfProfile, UserManager.I.userData!.GetPlayerMiniInfo(), isDog);
        Show(oponentProfile, rival.GetPlayerMiniInfo(), !isDog);
        opponentName.Text = rival.name ?? "";
        selfScore.Text = $"{race.Data.RaceScore}";
        oponentScore.Text = $"{rival.RaceScore}";
        progressBar.Show(race.Data.CharacterType, race.Data.RaceScore, rival.RaceScore);
    }

    private static void Show(Avatar face, Protocol.Friends.PlayerMiniInfo player, bool isDog)
    {
        face.Show(player);
        // Frame, level and rim are set after face.Show, so that these values stand whatever the
        // profile has brought.
        face.SetFrame(null);
        (face.Level, face.Rim) = (0, isDog ? AvatarRim.Ivory : AvatarRim.Night);
    }
}
