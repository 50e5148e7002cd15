/*
 * Draws a round badge from four stacked sprites, with either a player's avatar or the rank's
 * number in the middle, and plays its sounds on one clip source. An effect id is the prefix "LS_"
 * and a rank, which the static methods write, read and check. SetupAndPlay first lets
 * SetupWithoutPlaying put everything at rest, then folds and hides some parts and animates them
 * back. Once the entrance is over, the ring turns and the looped sound plays until OnDisable stops
 * it or Close replaces it.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Leagues;

/// <summary>A sun clock round the face of one of the best three. Its rays grow when it announces the player.</summary>
internal sealed class EntryEffectUI : BaseComponent
{
    private const string Prefix = "LS_";
    private const int Best = 3;
    /// <summary>
    /// FaceShare is the avatar's part of the side: 460 gives a face of 223.1, set in by 118.45 from
    /// the left and the top. At 6 degrees a second the ring needs 60 seconds for a turn.
    /// </summary>
    private const float EntryAnimationTime = .5f, FoldedRays = .58f, FaceShare = 194 / 400f, DegreesPerSecond = 6;

    /// <summary>
    /// Indexed by rank - 1, so the first gradient belongs to rank 1. There must be Best of them, as
    /// the clamp in SetupWithoutPlaying relies on it.
    /// </summary>
    private static readonly TextGradient[] metals =
    [
        new((.2f, 0xFFFFF3B8), (.8f, 0xFFF2AC2A)), new((.2f, 0xFFFFFFFF), (.8f, 0xFFB5C4E2)), new((.2f, 0xFFFFE0C2), (.8f, 0xFFC47B4B)),
    ];

    private readonly Sprite glow = new() { Inset = 0 }, rays = new() { Inset = 0 }, ring = new() { Inset = 0 }, rim = new() { Inset = 0 };
    private readonly Label number;
    private readonly Avatar _profile;
    /// <summary>
    /// Kept so that Close can stop it before its last step starts the loop.
    /// </summary>
    private Tween? entrance;

    /// <param name="clipSource">Two can sound at once, each from its own.</param>
    public EntryEffectUI(float side, int clipSource = 1)
    {
        Size = new Vector2(side);
        ClipSource = clipSource;
        Children.Add(
        [
            glow, rays, ring, rim,
            new Row { Inset = 0, Justify = Align.Center, Children = { (number = new Label { Style = new TextStyle { Size = side * .22f, LineHeight = side * .28f, Weight = 800 } }) } },
            _profile = new Avatar { Size = new Vector2(side * FaceShare), Left = side * (1 - FaceShare) / 2, Top = side * (1 - FaceShare) / 2 },
        ]);
    }

    private int ClipSource { get; }

    /// <summary>-1 for an effect that is none.</summary>
    public static int RankOf(string? id) =>
        id?.StartsWith(Prefix, StringComparison.Ordinal) == true && int.TryParse(id.AsSpan(Prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var rank) ? rank : -1;

    /// <summary>
    /// Takes any rank without a check: 7 gives "LS_7", which RankOf reads back as 7 and IsValidId
    /// refuses.
    /// </summary>
    public static string IdOf(int rank) => string.Create(CultureInfo.InvariantCulture, $"{Prefix}{rank}");

    /// <summary>
    /// A null or foreign id needs no case of its own, since RankOf's -1 lies outside 1 to 3.
    /// </summary>
    public static bool IsValidId(string? id) => RankOf(id) is >= 1 and <= Best;

    /// <summary>Announces a player, or shows the empty place.</summary>
    public void SetupAndPlay(string id, PlayerMiniInfo? player)
    {
        // Has to run before the animation is prepared: it picks which of number and avatar is
        // active, and stops a ring that still turns.
        SetupWithoutPlaying(RankOf(id), player);
        AudioManager.I.PlayEntryEffectAudioClip(ClipSource, AudioClipNames.entryEffectEntry);
        var face = player == null ? (Node)number : _profile;
        // The starting pose. Only the rays, the glow and the visible one of number and avatar are
        // changed, and the sequence below brings each back to 1.
        rays.Scale = new Vector2(FoldedRays);
        (face.Alpha, glow.Alpha) = (0, 0);
        // Rays and glow take .5 seconds together. The face starts at .25 and fades for .25, so
        // that all end at once, and only then do the loop and the ring begin.
        entrance = new Sequence()
            .Append(rays.ScaleTo(1, EntryAnimationTime).With(Eases.OutBack)).Join(glow.FadeTo(1, EntryAnimationTime))
            .CallAt(EntryAnimationTime / 2, () => face.FadeTo(1, EntryAnimationTime / 2))
            .Call(() =>
            {
                AudioManager.I.PlayEntryEffectAudioClip(ClipSource, AudioClipNames.entryEffectLoop, loop: true);
                // Tied to the ring and not to this effect, because SetupWithoutPlaying ends it
                // through KillAll(ring).
                Tween.Value(0, 360, 360 / DegreesPerSecond, degrees => ring.Rotation = -degrees).Loop().For(ring);
            })
            .For(this);
    }

    /// <summary>At rest, without a sound.</summary>
    public void SetupWithoutPlaying(int rank, PlayerMiniInfo? player)
    {
        // Without this, a second announcement would leave two tweens writing the same rotation.
        Stage.Tweens.KillAll(ring);
        var name = string.Create(CultureInfo.InvariantCulture, $"modes/stars/{rank}");
        (glow.PictureName, rays.PictureName, ring.PictureName, rim.PictureName) = ($"{name}-glow", $"{name}-rays", $"{name}-ring", name);
        number.Text = $"{rank}";
        // The clamp keeps the index inside the array: -1 takes the first metal, 9 the third. The
        // picture names above use the rank as it came.
        number.Style = number.Style with { Gradient = metals[Math.Clamp(rank, 1, Best) - 1] };
        number.Active = player == null;
        _profile.Active = player != null;
        if (player == null)
            return;
        _profile.Show(player);
        _profile.Level = 0;
        _profile.SetFrame(null);
    }

    /// <summary>A game may begin while it is shown.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        // The loop has no end of its own, so it is stopped here by its source. The other source
        // keeps playing.
        AudioManager.Instance?.StopEntryEffectInLoop(ClipSource);
    }

    /// <summary>The last sound takes the place of the one that goes round.</summary>
    public void Close()
    {
        // Comes before the sound, or an entrance cut short could still reach its last step and
        // start the loop over the exit clip.
        entrance?.Kill();
        AudioManager.I.PlayEntryEffectAudioClip(ClipSource, AudioClipNames.entryEffectExit);
    }
}
