using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

internal sealed record AmmoPicture(string Picture);

public static class AmmoCatalog
{
    /// <summary>What the server lays on the user's points for a feature looks like this. See "events/tokens/cup".</summary>
    public static void AmmoPiece(this Catalog catalog, AmmoType type, string picture) => catalog.Add($"{type}", new AmmoPicture(picture));
}

/// <summary>Ammo that lies on points. It belongs to the player who has a checker there at the end of a turn.</summary>
internal sealed class AmmoPieces(GameBoard board) : Node
{
    private const float FlightSeconds = .3f, PieceWidth = 48, ReadyScale = 1.2f;

    /// <summary>The pictures have their shadow at the foot.</summary>
    private static readonly Vector2 middle = new(0, 4);

    /// <summary>Each lies where the point's next checker would.</summary>
    public void Show()
    {
        foreach (var piece in Children.ToArray())
            piece.Destroy();
        if (GameManager.I.gameData is not { selfAmmoData: { } points } game)
            return;
        foreach (var (index, items) in points)
            if (board.GetPointHandler(index) is { } point)
                foreach (var (i, item) in items.Where(static item => !item.collected).Index())
                    if (Stage.Catalog.Find<AmmoPicture>($"{item.ammoType}") is { } look)
                        Lay(look.Picture, item.units, point.GetNextTokenPosition(point.tokens.Count + i, landingPosition: true), game.IsAmmoReadyToPick(index));
    }

    /// <summary>They fly to their points from the middle of the board.</summary>
    public void Deal()
    {
        if (Children.Count == 0)
            return;
        AudioManager.I.PlayEffect(AudioClipNames.dailyLoginOpen);
        foreach (var piece in Children)
        {
            var place = piece.AnchoredPosition;
            Tween.Value(new Vector2(board.Width, -board.Height) / 2, place, FlightSeconds, spot => piece.AnchoredPosition = spot).For(piece);
        }
    }

    protected override void OnEnable()
    {
        GameManager.I.AmmoChanged += Show;
        GameManager.I.TurnSwitched += OnTurnSwitch;
    }

    protected override void OnDisable()
    {
        GameManager.Instance?.AmmoChanged -= Show;
        GameManager.Instance?.TurnSwitched -= OnTurnSwitch;
    }

    /// <summary>What was taken leaves the board for the meter.</summary>
    private void OnTurnSwitch(TurnSwitch turn)
    {
        if (turn.ammoDataChange != null)
            Show();
    }

    /// <summary>One that fills the meter by more than one step says so.</summary>
    private void Lay(string picture, int units, Vector2 spot, bool isReady) => Children.Add(new Sprite(picture)
    {
        Size = new Vector2(PieceWidth),
        Anchor = new Vector2(0, 1),
        AnchoredPosition = (spot + middle) * new Vector2(1, -1),
        Scale = new Vector2(isReady ? ReadyScale : 1),
        Children = { new Chip { Text = $"{units}", Active = units > 1, End = -6, Bottom = -2, Height = 22, MinWidth = 22, Padding = (6, 0) } },
    });
}
