namespace Ruzizezare.Client.Session;

// The player for those who know no session.
public sealed partial class UserData : ISignedInPlayer
{
    string? ISignedInPlayer.GameCode => gameCode;
    string? ISignedInPlayer.CountryCode => countryCode;
    string? ISignedInPlayer.SessionID => SessionID;
    bool ISignedInPlayer.HasBackgroundMusic => bgmEnabled;
}
