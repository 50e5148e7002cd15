namespace Ruzizezare.Client.Ui.Gallery;

/// <summary>Makes a screen or widget with sample data, to be looked at without playing up to it.</summary>
public delegate Node Sample();

public static class Samples
{
    /// <summary>Adds a page to the gallery. A node that fills its parent is shown as a screen, any other in the middle of a room.</summary>
    public static void Sample(this Catalog catalog, string name, Sample sample) => catalog.Add(name, sample);
}
