/*
 * Offers two rows of die faces and hands the chosen pair to the running game as its roll. A click
 * on a FaceButton writes to chosen, and ShowChosen repaints both rows from that array. Roll closes
 * the dialog, updates the dice of the right seat and then raises TestDiceClick, so listeners find
 * the new dice in place.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>Lets a tester choose what he rolls.</summary>
public sealed class TestDiceNumsModal : BaseModal
{
    /// <summary>
    /// Indexed by die, 0 or 1. Initialize doesn't reset it, so the last choice holds for as long as
    /// this object is in use.
    /// </summary>
    private readonly int[] chosen = [6, 6];
    private readonly List<FaceButton> faces = [];

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            new Label("Choose your dice") { Style = Styles.Title, Align = Align.Center },
            FaceRow(0),
            FaceRow(1),
            new DialogButtons { Children = { new Button("Roll", OnClickDone) { Name = "Done", Height = 68, MinWidth = 240 } } },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowChosen();
    }

    private Row FaceRow(int die)
    {
        var row = new Row { Gap = 12, Justify = Align.Center };
        for (var face = 1; face <= 6; face++)
        {
            var button = new FaceButton(die, face);
            // The button is declared inside the loop, so each handler captures its own and writes
            // that button's face to its own die.
            button.Clicked += () =>
            {
                chosen[button.Die] = button.Face;
                ShowChosen();
            };
            faces.Add(button);
            row.Children.Add(button);
        }
        return row;
    }

    private void ShowChosen()
    {
        foreach (var face in faces)
            face.Surface = new PanelSurface(16) { Chosen = chosen[face.Die] == face.Face };
    }

    private void OnClickDone()
    {
        CloseModal();
        // The game may have ended over the choice.
        if (GameManager.I is not { gameData: { } game, gameConfiguration: { } config })
            return;
        // In a remote game the tester rolls for his own seat. Otherwise the roll goes to the seat
        // that is active in the game.
        var seat = config.isRemoteGame ? game.GetSelfIndex() : game.activeIndex;
        // Equal dice are played four times, so 3 and 3 become 3, 3, 3, 3, while 2 and 5 stay two
        // numbers. The spread makes a new collection, so later clicks don't reach the game's dice.
        game.UpdateDice(seat, chosen[0] == chosen[1] ? [.. chosen, .. chosen] : [.. chosen]);
        EventManager.I.TriggerEvent(EventType.TestDiceClick);
    }

    private sealed class FaceButton : Pressable
    {
        public FaceButton(int die, int face)
        {
            (Die, Face) = (die, face);
            Name = $"Die{die}Face{face}";
            Size = new Vector2(72);
            CatchesPointer = true;
            Children.Add(new Sprite($"die/ivory/{face}") { Size = new Vector2(52) });
        }

        public int Die { get; }
        public int Face { get; }

        protected override void Refresh() => Scale = new Vector2(IsPressed ? .95f : 1);
    }
}
