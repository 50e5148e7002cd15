using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Game;

/// <summary>Shows an advert between two things, and goes on in any case, soon and once.</summary>
public delegate void AdBreak(IaaAdType kind, Action goOn);

/// <summary>The server says when there is one. The feature that has adverts brings them.</summary>
public static class AdBreaks
{
    private const string Name = "adverts";

    public static void AdBreak(this Catalog catalog, AdBreak show) => catalog.Add(Name, show);

    internal static void Show(IaaAdType kind, Action goOn)
    {
        if (Stage.Current.Catalog.Find<AdBreak>(Name) is { } show)
            show(kind, goOn);
        else
            goOn();
    }
}
