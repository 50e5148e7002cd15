/*
 * Wraps a picture in a pressable node that shrinks a little while it is held down, unless
 * Interactable is off.
 */
using System.Numerics;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>A player's picture that answers a tap.</summary>
public class AvatarButton : Pressable
{
    private const float Pressed = .96f;

    public AvatarButton(Avatar picture, Action? clicked = null)
    {
        // Taken once, so the picture needs its size beforehand.
        Size = picture.Size;
        CatchesPointer = true;
        Children.Add(picture);
        Clicked += clicked;
    }

    public bool Interactable { get; set; } = true;

    public override bool InvitesClick => Interactable;

    protected override void Refresh() => Scale = new Vector2(IsPressed && Interactable ? Pressed : 1);
}
