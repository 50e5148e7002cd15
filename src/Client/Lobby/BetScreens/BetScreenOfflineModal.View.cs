/*
 * Draws the choice between playing the computer and playing a second person on the same device,
 * with a name field for each player. MakeChoices builds it once; a click on a card passes 1 or 2
 * to SetOfflinePlayers, and ShowPlayers makes the cards and fields match a count. The name fields
 * are kept so that their text can be read later.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

public sealed partial class BetScreenOfflineModal
{
    private const int NameLimit = 16;

    private ItemCard computerOption = null!, friendOption = null!;
    private TextField player1Name = null!, player2Name = null!;
    private Node player2 = null!;

    protected override IEnumerable<Node> MakeChoices()
    {
        // The base class has already made the heading and the time labels when it calls this
        // method, so both can be filled before the rows are built.
        heading.SetLocaleText("PLAY_OFFLINE");
        // No stake is chosen here, so the times come from DeviceGame and don't depend on the
        // cards.
        ShowTimes(DeviceGame.TurnTime, DeviceGame.Reserve);
        return
        [
            new Row
            {
                Gap = 16,
                Padding = (0, 10, 0, 6),
                Children =
                {
                    (computerOption = Option("COMPUTER", "AGAINST_COMPUTER_INFO", new Avatar { Size = new Vector2(96), Face = "faces/automaton", Rim = AvatarRim.Night }, 1)),
                    (friendOption = Option("TWO_PLAYERS", "TWO_PLAYERS_INFO", new Sprite("checkers") { Width = 140, Height = 90 }, 2)),
                },
            },
            NameField("PLAYER_1", CheckerColors.Ivory, out player1Name),
            player2 = NameField("PLAYER_2", CheckerColors.Night, out player2Name),
            MakeFacts(),
        ];
    }

    private ItemCard Option(string title, string note, Node picture, int count)
    {
        var card = new ItemCard { Grow = 1, Height = 226, Title = title, Note = note, Picture = picture };
        // The count is fixed for each card: 1 for the computer, 2 for two players. Marking the
        // chosen card is left to ShowPlayers.
        card.Clicked += () => SetOfflinePlayers(count);
        return card;
    }

    private void ShowPlayers(int count)
    {
        computerOption.Chosen = count == 1;
        friendOption.Chosen = count == 2;
        // With a count of 1 the second row is hidden but not removed, so player2Name stays valid.
        player2.Active = count > 1;
    }

    /// <summary>A name to be written, beside a checker of the colour that it will play.</summary>
    private static Row NameField(string placeholder, CheckerColors colors, out TextField field)
    {
        // Handed out beside the row, because the caller needs the row to place or hide it and the
        // field for the name.
        field = new TextField
        {
            Grow = 1,
            Height = 56,
            Style = Styles.Label,
            Placeholder = LocaleManager.I.GetLocaleString(placeholder),
            CharacterLimit = NameLimit,
        };
        return new Row
        {
            Height = 56,
            Gap = 14,
            Padding = (14, 0, 18, 0),
            Surface = new WellSurface(16),
            Children = { new Sprite(colors == CheckerColors.Ivory ? "checker/ivory" : "checker/night") { Size = new Vector2(32) }, field },
        };
    }
}
