using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// Where the board lies. In a wide window it is as high as that, with everything on it: all places on the board are counted in its own units.
public sealed partial class GameBoard : IFurniture
{
    private const float NarrowTop = 196, NarrowShare = .4f;

    private bool isAtDesk;

    /// <summary>From where to where nothing lies between the points at the moment: each player's dice lie on his side of the bar.</summary>
    internal (float Left, float Right) RoomBetweenPoints
    {
        get
        {
            const float dice = 124;
            var (near, far) = (playerHandlers[0].Dices.Any(static die => die.IsShown), playerHandlers[1].Dices.Any(static die => die.IsShown));
            return (BoardPlan.LeftHalf + (far ? dice + 34 : 0), BoardPlan.Rail - (near ? dice + 34 : 0));
        }
    }

    void IFurniture.TakePlace(DeskPlan? desk)
    {
        LetGo();
        isAtDesk = shadow.Active = desk != null;
        Scale = new Vector2(desk?.BoardScale ?? 1);
        if (desk == null)
        {
            Left = 4;
            this.At(NarrowTop, NarrowShare);
            return;
        }
        // It grows from its middle.
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (Left, Top) = (desk.Board.MidX - BoardPlan.Width / 2, desk.Board.MidY - BoardPlan.Height / 2);
    }

    /// <summary>A checker in the hand returns to its point: the hand is somewhere else on the board now.</summary>
    private void LetGo()
    {
        if (!tokenHandlers.Any(static side => side.Any(static token => token.IsInHand)))
            return;
        foreach (var side in tokenHandlers)
            foreach (var token in side)
                if (token.IsInHand)
                    token.CancelMove();
        Stage.Input.Cancel();
    }
}
