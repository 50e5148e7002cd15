namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>Remembers where the player comes from: after a tournament the lobby shows him the next ones.</summary>
public sealed class TournamentManager : Singleton<TournamentManager>
{
    public bool isLastGameTourn { get; set; }
}
