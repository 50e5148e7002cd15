using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Puzzles;

internal sealed class PuzzlesContent : IContent
{
    public void AddTo(Catalog catalog) => catalog.GameKind("puzzles", new PuzzleGameKind(), static game => game.IsPuzzlesMode);
}
