namespace Ruzizezare.Client.Game;

/// <summary>Tells those who watched who has won, part of the game scene.</summary>
public interface IWinLossIndicator
{
    bool Active { get; set; }

    /// <param name="done">Receives the seconds until the next game.</param>
    void StartAnim(string playerName, Action<int> done);
}
