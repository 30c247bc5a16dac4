using Engine.Desktop;

using var host = new WindowHost("Pennyway");
host.Run();
