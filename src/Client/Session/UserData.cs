using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

/// <summary>All that the client knows of the signed-in player.</summary>
public sealed partial class UserData
{
    /// <summary>By this code other players know him.</summary>
    public string? gameCode;

    /// <summary>Tells one sign-in from the next.</summary>
    public string? sessionID;
    public string? countryCode;
    public int xp;
    public GameStat gameStat = new();

    /// <summary>The kind of lesson that a new player is given; 0 for none.</summary>
    public int ftueCohort;

    /// <summary>The server lets the lobby and the game have music.</summary>
    public bool bgmEnabled;

    /// <summary>Turns on a server end by themselves when all dice are played.</summary>
    public bool autoDone;

    /// <summary>Rolls for the user where he could do nothing else.</summary>
    public bool autoRoll;

    /// <summary>Nobody looks whether a game stands still.</summary>
    public bool disableFreezePopup;
}
