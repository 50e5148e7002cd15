using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>The game that a board shows, as far as the board asks it.</summary>
public interface IPlayedGame
{
    GameConfiguration? gameConfiguration { get; }
    GameData? gameData { get; }
    GameState gameState { get; }

    void TokenClicked(int playerIndex, int tokenIndex, bool showHighlights);
    bool MoveToken(int playerIndex, int tokenIndex, List<int> steps, int start);
    bool ReverseMove();
    void MoveReversed();
    bool CanSwitchTurn();
    void OnTurnEnd();
    void Reconnect();
}
