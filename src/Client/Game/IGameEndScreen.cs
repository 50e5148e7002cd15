using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>The end of a game on screen, part of the game scene.</summary>
public interface IGameEndScreen
{
    /// <param name="showBracket">Given after the first round of a tournament: the screen makes way for the bracket and says in how many
    /// seconds the final begins.</param>
    void Initialize(GameEnd result, Action<float>? showBracket = null);

    void Hide() { }

    /// <summary>The line was broken, and what the user has said may be lost.</summary>
    void OnLineBack()
    {
    }

    /// <summary>The opponent wants another game, or does not.</summary>
    void OnRematchResponse(Rematch answer)
    {
    }
}
