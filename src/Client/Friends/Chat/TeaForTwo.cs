/*
 * Seats a friend at the left and the player at the right of a tea table by the harbour, with two
 * glasses between them. Build lays out the scene, and Show puts the people into it. A click on the
 * friend's avatar reads the partner field only then, so it opens the profile of whoever Show was
 * given last.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Friends;

/// <summary>Two friends at a table by the harbour. The picture melts into the room below it.</summary>
internal sealed class TeaForTwo : Node
{
    private const float TableEdge = 224;

    private readonly Avatar friend = new() { Size = new Vector2(128), Rim = AvatarRim.Night };
    private readonly Avatar self = new() { Size = new Vector2(128), Rim = AvatarRim.Ivory };
    /// <summary>
    /// Not null even before the first Show, so that a click always has an object to hand to
    /// OpenProfile.
    /// </summary>
    private PlayerMiniInfo partner = new();

    public void Show(PlayerMiniInfo partner, PlayerMiniInfo user)
    {
        this.partner = partner;
        friend.Show(partner);
        self.Show(user);
        friend.Level = self.Level = 0;
    }

    protected override void Build() => Children.Add(
    [
        new TeaTable(TableEdge, atHarbour: true) { Inset = 0 },
        new AvatarButton(friend, () => ProfileManager.I.OpenProfile(partner)) { Name = "Friend", Top = 112, Left = 84 },
        new AvatarButton(self, static () => ProfileManager.I.OpenSelfProfile()) { Name = "Self", Top = 112, Right = 84 },
        Glass(-21, 168),
        Glass(47, 178),
    ]);

    /// <param name="aside">From the middle.</param>
    private static Node Glass(float aside, float top) => new Sprite("cards/tea") { Size = new Vector2(62, 65), AnchoredPosition = new Vector2(aside, 0), Top = top };
}
