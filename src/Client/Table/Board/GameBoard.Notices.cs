/*
 * Shows at a player's panel his choice of dice and whether he is away, which the board hears from
 * the manager only while it is enabled.
 */
using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Table;

// What the other player does that the board itself does not show.
public sealed partial class GameBoard
{
    public void ShowChoiceOfDice(int index, bool hasRerolled) => GetPlayerHandler(index).ShowChoiceOfDice(hasRerolled);

    protected override void OnEnable()
    {
        base.OnEnable();
        Manager.PlayerCameOrWent += OnPlayerCameOrWent;
    }

    protected override void OnDisable()
    {
        // The manager may be gone before the board is, hence the check for null.
        GameManager.Instance?.PlayerCameOrWent -= OnPlayerCameOrWent;
        base.OnDisable();
    }

    private void OnPlayerCameOrWent(int index, bool isThere) => GetPlayerHandler(index).ShowAway(!isThere);
}
