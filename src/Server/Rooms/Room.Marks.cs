using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Rooms;

// Marks of features on checkers. Each player has marks that the opponent does not see, and finds them again after coming back.
internal sealed partial class Room
{
    /// <summary>Not the one that the dice come from: what features add must not change a game.</summary>
    private readonly Random lots;

    /// <summary>Draws the marked checkers of all players who have sat down by now.</summary>
    private void MarkCheckers()
    {
        foreach (var viewer in Seats)
            foreach (var marked in viewer.Extras.Marks.Where(static marked => marked.Checkers is null))
                if (seats[marked.AreOpponents ? 1 - viewer.Index : viewer.Index] is { } owner)
                    marked.Draw(owner.Player, lots);
    }

    private static void ShowMarks(TokenInfo[] tokens, Seat owner, Seat? viewer)
    {
        foreach (var token in tokens)
            token.specialAttribute = [.. from marked in viewer?.Extras.Marks ?? []
                                         where marked.AreOpponents == (owner != viewer) && marked.Checkers?.Contains(token.id) == true
                                         select marked.Mark];
    }
}
