using System.Globalization;

namespace Ruzizezare.Client.Ui;

/// <summary>Tells one opening of a modal from every other, so that its usage events can be put together.</summary>
internal static class ModalSessionTracker
{
    public static string GenerateSessionId(string? modalName) =>
        string.Create(CultureInfo.InvariantCulture, $"{SignedInPlayer.I?.GameCode ?? "anonymous"}#{modalName}#{Launch.Current.Clock.GetUtcNow().Ticks}#{Stage.Current.Random.Next(1000, 9999)}");
}
