namespace Ruzizezare.Client.Session;

/// <summary>All that the client knows of the signed-in player.</summary>
public sealed partial class UserData
{
    public int xp;

    /// <summary>The server lets the lobby and the game have music.</summary>
    public bool bgmEnabled;

    /// <summary>Turns on a server end by themselves when all dice are played.</summary>
    public bool autoDone;
}
