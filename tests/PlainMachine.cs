using System.Globalization;
using System.Net;
using System.Runtime.CompilerServices;

namespace Ruzizezare;

internal static class PlainMachine
{
    /// <summary>Tests read English texts, whatever language the machine speaks.</summary>
    [ModuleInitializer]
    internal static void SpeakPlainly() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;

    /// <summary>Some machines ask everything through a proxy. This one carries nothing, so what works here works there.</summary>
    [ModuleInitializer]
    internal static void StandBehindAProxy() => HttpClient.DefaultProxy = new WebProxy("127.0.0.1", 9);
}
