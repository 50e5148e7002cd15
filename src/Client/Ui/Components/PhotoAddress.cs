namespace Ruzizezare.Client.Ui.Components;

/// <summary>Where the photograph of a player lies who shows none of the game's own pictures.</summary>
internal static class PhotoAddress
{
    /// <param name="id">Of a member of the social network; it comes from other players.</param>
    public static string? Find(string? id, string? profilePicURL)
    {
        if (!string.IsNullOrEmpty(profilePicURL))
            return profilePicURL;
        if (string.IsNullOrEmpty(id))
            return null;
        if (id == GamePrefs.GetString(Prefs.Fbid) && GamePrefs.GetString(Prefs.FbPicUrl) is { Length: > 0 } own)
            return own;
        // The network shows its members to members only. Who is asking, the download says, so that no secret gets into an address.
        return Launch.Current.SocialNetwork is { CurrentAccessToken: { } token } network && token.IsValidAt(Launch.Current.Clock.GetUtcNow())
            ? new Uri(network.GraphAddress, $"{Uri.EscapeDataString(id)}/picture?type=large").AbsoluteUri
            : null;
    }
}
