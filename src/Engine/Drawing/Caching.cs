namespace Ruzizezare.Engine;

/// <summary>What becomes of a node's drawing between two changes.</summary>
public enum Caching
{
    /// <summary>The strokes are kept and played again: right for texts and simple shapes.</summary>
    Strokes,

    /// <summary>The finished picture is kept at the screen's own resolution: right for shadows, gradients and grain.</summary>
    Picture,

    /// <summary>Drawn anew in every frame: only for what never looks the same twice.</summary>
    None,
}
