/*
 * Gives four scene names as compile-time constants, copied into whatever uses them.
 */
namespace Ruzizezare.Client.Core;

public static class SceneNames
{
    public const string Loading = "LoadingScene", Ftue = "FtueScene", Home = "HomeScene", Game = "GameScene";
}
