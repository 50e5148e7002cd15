/*
 * Shows watchers as a row of small avatars, followed by a label that counts those for whom there
 * was no place.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Vip;

/// <summary>The first of those who look on, and how many more there are.</summary>
internal sealed class WatcherFaces : Row
{
    private IReadOnlyList<Spectator> shown = [];

    /// <summary>
    /// The negative gap lets each face overlap the one before it by 8.
    /// </summary>
    public WatcherFaces() => Gap = -8;

    public (int Places, float FaceSize) Format
    {
        get;
        set
        {
            // An equal format rebuilds nothing; another one draws the watchers from the last Show
            // again. The initial (4, 32) goes straight to the backing field and does not run this
            // setter.
            if (field == value)
                return;
            field = value;
            Show(shown);
        }
    } = (4, 32);

    public void Show(IReadOnlyList<Spectator> watchers)
    {
        shown = watchers;
        var (places, faceSize) = Format;
        Children.Clear();
        Active = watchers.Count > 0;
        foreach (var watcher in watchers.Take(places))
        {
            var face = new Avatar { Size = new Vector2(faceSize), Rim = AvatarRim.Plain };
            face.Show(watcher.ToCard());
            face.Level = 0;
            Children.Add(face);
        }
        // Seven watchers and four places give four faces and "+3"; with four or fewer there is no
        // label.
        if (watchers.Count > places)
            Children.Add(new Row { Padding = (14, 0, 0, 0), Children = { new Label($"+{watchers.Count - places}") { Style = Styles.Small with { Weight = 800, Color = Palette.Mist200 } } } });
    }
}

internal static class WatcherCards
{
    public static PlayerMiniInfo ToCard(this Spectator watcher) => new()
    {
        gameCode = watcher.gameCode,
        name = watcher.playerName,
        avatarID = watcher.avatarID,
        frameID = watcher.frameID,
        profilePicURL = watcher.profilePicURL,
    };
}
