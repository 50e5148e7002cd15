/*
 * Lays pieces of ammo on the board when a Hypergammon game begins, and hands them over when a move
 * of the player ends on them. The pieces live in the game's extras, where each remembers whether
 * it was collected. Collected units add up over the game, and each time they fill the pass's meter
 * the turn's news awards rolls.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Passes;

/// <summary>The short game has too few checkers to pay for them. There the ammo lies on the way home, and a player gets it by landing on
/// it.</summary>
internal sealed class PassPieces(IEnumerable<AmmoPass> passes, ServerSettings settings) : IGameStartPart, IGameTurnPart
{
    /// <summary>Three of four fill the meter.</summary>
    private const int PiecesOfEach = 4, Units = 3;

    private const int FirstPlace = 4, LastPlace = 20; // neither where the game begins nor at its very end

    private readonly Random random = settings.GetRandom();

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        if (game.Config.roomType != RoomType.Hypergammon || !game.Config.IsValidModeForReroZurer(isReroZurerAmmoEnabledForGame: true))
            return;
        // Both ends count, which makes 20 - 4 + 1 = 17 places. Each pass takes the next four of
        // the shuffled row, so two passes never share a place.
        var places = Enumerable.Range(FirstPlace, LastPlace - FirstPlace + 1).ToArray();
        random.Shuffle(places);
        foreach (var (i, pass) in passes.Where(pass => pass.CountsFor(books, game.Account)).Index())
            foreach (var place in places.Skip(i * PiecesOfEach).Take(PiecesOfEach))
            {
                // Places are counted from the player's side, while the pieces are stored by the
                // point on the board.
                var point = Place.ToPoint(game.Player.index, place);
                extras.AmmoPieces[point] = [new() { pointIndex = point, ammoType = pass.Ammo, units = Units }];
            }
    }

    /// <summary>
    /// The mode needs no check here: where no pieces were laid, nothing is found.
    /// </summary>
    public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books)
    {
        // Distinct keeps two checkers that land on one point from taking its piece twice. The
        // array fixes the choice before the loop below marks pieces as collected.
        var taken = moves.Select(static move => move.end).Distinct().SelectMany(point => game.Extras.AmmoPieces.GetValueOrDefault(point) ?? []).Where(static piece => !piece.collected).ToArray();
        foreach (var pass in passes.Where(pass => pass.CountsFor(books, game.Account)))
        {
            var pieces = Array.FindAll(taken, piece => piece.ammoType == pass.Ammo);
            if (pieces.Length == 0)
                continue;
            foreach (var piece in pieces)
            {
                piece.collected = true;
                ((news.ammoDataChange ??= [])[piece.pointIndex] = news.ammoDataChange.GetValueOrDefault(piece.pointIndex) ?? []).Add(piece);
            }
            // Only fills that this turn completes are paid, and the remainder counts towards the
            // next. With a capacity of 9, going from 6 to 9 units gives 1 - 0 = 1 fill, and going
            // from 3 to 6 gives none.
            var (before, units) = (game.Extras.Ammo.GetValueOrDefault((int)pass.Ammo).ammoPicked, pieces.Sum(static piece => piece.units));
            (news.ammoDelta ??= [])[(int)pass.Ammo] = new() { ammoPicked = units, ammoRewardAwarded = (CountFills(before + units) - CountFills(before)) * pass.Table.RollsPerFill };

            int CountFills(int ammo) => ammo / pass.Table.AmmoCapacity;
        }
    }
}
