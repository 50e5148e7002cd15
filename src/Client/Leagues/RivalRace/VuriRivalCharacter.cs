/*
 * Shows one animal of the race on its checker and acts out its moods. Each mood goes through Play,
 * which stops the last movement, puts the animal back to rest, changes the picture and starts the
 * new movement. The checker is a sprite of its own beneath, so it stays still and remains when the
 * animal leaves. Clicks are passed on to whoever listens.
 */
using System.Numerics;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The dog or the cat on its checker. It shows its mood, and how it came to it.</summary>
internal sealed class VuriRivalCharacter : Node, IClickable
{
    private const float DrawnWidth = 308, DrawnHeight = 432, Magnification = 1.1f;

    private const float MoveSeconds = .4f;

    private readonly string name;
    private readonly Sprite animal = new() { Inset = 0 };

    public VuriRivalCharacter(CharacterType type)
    {
        // Also the first part of the picture names: the dog's happy one is
        // "modes/rivals/dog-happy".
        name = type == CharacterType.Dog ? "dog" : "cat";
        Size = new Vector2(DrawnWidth, DrawnHeight) * Magnification;
        KeepsDirection = CatchesPointer = true;
        // The dog stands on the ivory checker and the cat on the dark one; the animal comes second
        // so that it is drawn over it.
        Children.Add([new Sprite($"modes/rivals/stand-{(type == CharacterType.Dog ? "ivory" : "night")}") { Inset = 0 }, animal]);
        PlayCute();
    }

    public event Action? Clicked;

    public void OnClick(PointerEvent pointer) => Clicked?.Invoke();

    /// <summary>It jumps down, and its checker waits for the next one.</summary>
    public void Leave(float seconds)
    {
        // A mood still playing would go on moving the animal while it fades. The next mood makes
        // it visible again.
        Stage.Tweens.KillAll(animal);
        animal.FadeTo(0, seconds).For(animal);
    }

    public void PlayCute() => Play("cute", static animal => animal.ScaleTo(new Vector2(1), MoveSeconds));

    /// <summary>Two small leaps.</summary>
    public void PlayHappy() => Play("happy", static animal => animal.ShiftTo(new Vector2(0, 18), MoveSeconds / 2).With(Eases.OutQuad).Loop(4, swing: true));

    public void PlayAngry() => Play("angry", static animal => animal.Shake(new Vector2(5, 0), MoveSeconds));

    /// <summary>
    /// Pressed a little flat and back, .4 seconds each way.
    /// </summary>
    public void PlaySad() => Play("sad", static animal => animal.ScaleTo(new Vector2(1.02f, .95f), MoveSeconds).Loop(2, swing: true));

    private void Play(string mood, Func<Node, Tween> move)
    {
        // A movement stopped halfway leaves the animal shifted or squeezed, so its place, size and
        // alpha are reset before the next one.
        Stage.Tweens.KillAll(animal);
        (animal.Alpha, animal.Shift, animal.Scale, animal.Pivot) = (1, Vector2.Zero, Vector2.One, new Vector2(.5f, .1f));
        var picture = $"modes/rivals/{name}-{mood}";
        // An animal already at rest is not set moving again; the other moods play once more even
        // if their picture is already up.
        if (animal.PictureName == picture && mood == "cute")
            return;
        animal.PictureName = picture;
        move(animal).For(animal);
    }
}
