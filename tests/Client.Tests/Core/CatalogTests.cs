using System.Reflection;
using Ruzizezare.Client.Lobby;

namespace Ruzizezare.Client.Tests.Core;

public class CatalogTests
{
    /// <summary>The compiler of the published program lists the classes in another order than the one of the tests.</summary>
    [Fact]
    public void SettingsStandInOneOrderWhateverCompilerHasMadeTheProgram()
    {
        Assert.Equal(List(typeof(Launch).Assembly), List(new Backwards(typeof(Launch).Assembly)));

        static IEnumerable<string> List(Assembly client) => Catalog.From(client).All<SettingsSwitch>().Select(static setting => setting.Key);
    }

    private sealed class Backwards(Assembly assembly) : Assembly
    {
        public override Type[] GetTypes() => [.. assembly.GetTypes().Reverse()];
    }
}
