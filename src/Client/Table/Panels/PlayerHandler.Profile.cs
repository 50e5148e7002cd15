/*
 * Shrinks the player's picture during a press, restores it on release, and opens the profile by
 * player index on a click.
 */
using System.Numerics;

namespace Ruzizezare.Client.Table;

// A tap on the panel tells more of the player.
public sealed partial class PlayerHandler : IClickable, IPressable
{
    private const float PressedPicture = .96f;

    public bool InvitesClick => PlayerProfile.CanOpen;

    public void OnClick(PointerEvent pointer) => PlayerProfile.Open(m_index);

    /// <summary>
    /// Where no profile can open, the scale is 1, so nothing seems to give way.
    /// </summary>
    public void OnPress(PointerEvent pointer) => dpContainer.Scale = new Vector2(InvitesClick ? PressedPicture : 1);

    public void OnRelease(PointerEvent pointer) => dpContainer.Scale = Vector2.One;
}
