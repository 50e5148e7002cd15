namespace Ruzizezare.Client.Game;

/// <summary>Adverts that pay for something in the middle of a game. The feature that has adverts brings them.</summary>
public interface IAdvertPayment
{
    bool IsReady { get; }

    /// <summary>Has one brought, so that the player does not wait for it later.</summary>
    void Prepare();

    /// <summary>Shows it, and tells once whether it was watched.</summary>
    void Show(Action<bool> done);
}

public static class AdvertPayments
{
    private const string Name = "adverts";

    public static void AdvertPayment(this Catalog catalog, IAdvertPayment adverts) => catalog.Add(Name, adverts);

    /// <summary>Null if no feature has adverts.</summary>
    public static IAdvertPayment? Find(Catalog catalog) => catalog.Find<IAdvertPayment>(Name);
}
