using System.Globalization;
using System.Runtime.CompilerServices;

namespace Ruzizezare;

internal static class PlainMachine
{
    /// <summary>Tests read English texts, whatever language the machine speaks.</summary>
    [ModuleInitializer]
    internal static void SpeakPlainly() =>
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
}
