using System.Reflection;
using System.Runtime.CompilerServices;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests;

/// <summary>Newcomers look into docs/house.md for the ways in which a feature can join in. If this fails, name yours there, in a word or two.</summary>
public class MapTests
{
    [Fact]
    public void TheMapNamesEveryPlaceWhereAFeatureJoinsIn()
    {
        var map = File.ReadAllText(Path.Combine(FloorTests.ClientFolder, "../../docs/house.md"));
        var client =
            from assembly in new[] { typeof(Launch).Assembly, typeof(Catalog).Assembly }
            from type in assembly.GetTypes()
            where type.IsAbstract && type.IsSealed
            from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public)
            where method.IsDefined(typeof(ExtensionAttribute)) && method.ReturnType == typeof(void) && method.GetParameters()[0].ParameterType == typeof(Catalog)
            select method.Name;
        var server = typeof(GameServer).Assembly.GetTypes().Where(static type => type.IsInterface && type.GetInterfaces().Any(static seam => seam.Name == "IPart")).Select(static type => type.Name);
        Assert.Equal([], client.Concat(server).Distinct().Where(name => !map.Contains($"`{name}`", StringComparison.Ordinal)));
    }
}
