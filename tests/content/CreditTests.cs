/*
 * Holds CREDITS.md against what the game ships, in both directions for licences and in one for
 * packages. The names in backticks are read once into a shared list. One test looks there for each
 * package of the app's lock file, the other compares the listed .txt paths with those found in the
 * resource folders.
 */
using System.IO.Enumeration;
using System.Text.Json;
using System.Text.RegularExpressions;
using Lumo;
using Xunit;

/// <summary>A copy of the game may be handed on: it carries the licence of everything in it.</summary>
public sealed class CreditTests
{
    /// <summary>What the credits write in backticks: packages and files.</summary>
    private static readonly string[] Named = [.. Regex.Matches(Resource.Text("CREDITS.md")!, "`([^`]+)`").Select(static match => match.Groups[1].Value)];

    [Fact]
    public void Every_shipped_package_is_credited()
    {
        using var locked = JsonDocument.Parse(File.ReadAllText(Path.Combine(Resource.Folder, "../app/packages.lock.json")));
        var packages = locked.RootElement.GetProperty("dependencies").EnumerateObject()
            .SelectMany(static system => system.Value.EnumerateObject())
            .Where(static package => package.Value.GetProperty("type").GetString() != "Project")
            .Select(static package => package.Name)
            .ToList();
        Assert.NotEmpty(packages);
        // A credited name may be a pattern, so "Some.*" covers "Some.Core" and "Some.Json" alike.
        // The pattern has to be the first argument.
        Assert.All(packages, static package => Assert.Contains(Named, name => FileSystemName.MatchesSimpleExpression(name, package)));
    }

    [Fact]
    public void The_credits_point_at_each_licence_and_at_none_that_is_missing()
    {
        var pointedAt = Named.Where(static name => name.Contains('/') && name.EndsWith(".txt")).Distinct().Order();
        string[] folders = ["fonts", "icons", "licences"];
        // Both sides are sorted, so only a missing or surplus path fails.
        Assert.Equal(folders.SelectMany(Resource.In).Where(static file => file.EndsWith(".txt")).Order(), pointedAt);
    }
}
