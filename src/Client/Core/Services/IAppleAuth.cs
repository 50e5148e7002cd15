namespace Ruzizezare.Client.Core;

/// <summary>Signing in with the account that the player has with the maker of his machine. Where the machine doesn't offer it, there is no such service.</summary>
public interface IAppleAuth
{
    /// <summary>Takes what the machine already knows of the player.</summary>
    Task<AppleAnswer> QuickLogin();

    /// <summary>Asks the player who he is, and whether the game may have his name and mail address.</summary>
    Task<AppleAnswer> LoginWithAppleId();

    /// <summary>Whether the player still lets the game know him.</summary>
    /// <param name="user">As the credential names him.</param>
    Task<CredentialState> GetCredentialState(string user);
}

/// <summary>Either a credential or what went wrong.</summary>
public sealed record AppleAnswer(AppleCredential? Credential, AuthorizationError Error = default);

/// <summary>Who the player is. Name and mail address may come the first time only. The token is a secret: it never stands in a log.</summary>
public sealed record AppleCredential(string User, string IdentityToken, string GivenName = "", string Email = "")
{
    public override string ToString() => "Apple credential";
}

public enum AuthorizationError
{
    Unknown = 1000,
    Canceled = 1001,
    InvalidResponse = 1002,
    NotHandled = 1003,
    Failed = 1004,
}

public enum CredentialState
{
    /// <summary>The service could not be asked.</summary>
    Unknown,
    Revoked,
    Authorized,
    NotFound,
    Transferred,
}
